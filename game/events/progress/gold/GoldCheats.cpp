/*
 * Adds a cheat that puts gold into the model, 10 pieces unless another number is given.
 */
#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/framework/Cheats.h"

CHEATS(Resource, {{.order = 80,
                   .name = "Gold",
                   .label = "添加金块 {0}",
                   .pressWith = [](int found) { GoldCollectionModel::Now().AddGold(found); },
                   .number = {.usual = [] { return 10; }}}})
