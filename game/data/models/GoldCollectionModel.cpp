/*
 * Registers the model at position 16 of the loading order.
 */
#include "game/data/models/GoldCollectionModel.h"

MODEL(16, GoldCollectionModel)
