/*
 * Registers the model at position 21 of the loading order.
 */
#include "game/data/models/NotificationModel.h"

MODEL(21, NotificationModel)
