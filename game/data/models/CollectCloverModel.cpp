/*
 * Holds the MODEL line of CollectCloverModel; its setters are in the header.
 */
#include "game/data/models/CollectCloverModel.h"

MODEL(9, CollectCloverModel)
