#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/framework/Dice.h"
#include "game/tools/cheats/Cheats.h"

CHEATS(Activity,
       {{200, "Cup", "开始世界杯", [] { WorldCupModel::Now().StartNewTournament(WorldCupBracket::Draw(Dice())); }},
        {.order = 201,
         .name = "CupPoints",
         .label = "世界杯积分 {0}",
         .pressWith = [](int points) { WorldCupModel::Now().TryAddComboScore(points); },
         .number = {.usual = [] { return 100; }}},
        {202, "CupHalfTime", "世界杯倒计时减半", [] { WorldCupModel::Now().HalveCurrentMatchCountdown(); }}})
