#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/tools/cheats/Cheats.h"

CHEATS(Activity,
       {{.order = 80, .name = "Gold", .label = "添加金块 10", .press = [] { GoldCollectionModel::Now().AddGold(10); }}})
