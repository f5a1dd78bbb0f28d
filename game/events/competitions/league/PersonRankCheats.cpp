#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/events/competitions/league/PersonRankSync.h"
#include "game/tools/cheats/Cheats.h"

namespace {

void Win(int levels)
{
    GameManager::PlayerData().SetRecordSetPlayerName(); // nobody asks
    PersonRankModel& league = PersonRankModel::Now();
    league.Set(league.Data.HasShownWelcome, true);
    for (int i = 0; i < levels; ++i)
        league.GameWin();
    PersonRankSync::SyncData();
}

void MoveUp(int league)
{
    PersonRankModel::Now().Abandon();
    PersonRankModel::Now().Set(PersonRankModel::Now().Data.RankLevel, static_cast<PersonRankLevel>(league));
}

CHEATS(Resource,
       {{.order = 82,
         .name = "League",
         .label = "联赛连胜 {0} 关",
         .pressWith = Win,
         .number = {.usual = [] { return 5; }}},
        {.order = 83, .name = "LeagueLevel", .label = "联赛等级 {0}", .pressWith = MoveUp, .number = {.usual = [] {
                                                                                               return 1;
                                                                                           }}}})

} // namespace
