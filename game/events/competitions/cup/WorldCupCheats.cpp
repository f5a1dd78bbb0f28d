#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/framework/Dice.h"
#include "game/tools/cheats/Cheats.h"
#include "game/ui/GameUIComponent.h"

namespace {

void LetTimePass(int minutes)
{
    if (WorldCupModel& cup = WorldCupModel::Now(); cup.HasJoinedTournament())
        cup.Set(cup.Data.TournamentStartTime, cup.Data.TournamentStartTime.AddMinutes(-minutes));
}

CHEATS(Activity,
       {{200, "Cup", "开始世界杯", [] { WorldCupModel::Now().StartNewTournament(WorldCupBracket::Draw(Dice())); }},
        {.order = 201,
         .name = "CupPoints",
         .label = "世界杯积分 {0}",
         .pressWith = [](int points) { WorldCupModel::Now().TryAddComboScore(points); },
         .number = {.usual = [] { return 100; }}},
        {.order = 202,
         .name = "CupMinutes",
         .label = "世界杯快进 {0} 分钟",
         .pressWith = LetTimePass,
         .number = {.usual = [] { return 5; }}},
        {203, "CupLock", "世界杯积分锁定", [] { WorldCupModel::Now().OnLevelFailedOrQuit(); }},
        {204, "CupPlayers", "世界杯选手", [] { GameManager::UI().ShowUIForm("WorldCupMatchPanel"); }}})

} // namespace
