/*
 * Registers the model at position 14 of the loading order.
 */
#include "game/data/models/EvaluationModel.h"

MODEL(14, EvaluationModel)
