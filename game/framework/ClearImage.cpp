/*
 * Makes ClearImage known to the engine as a component class.
 */
#include "game/framework/ClearImage.h"

COMPONENT(ClearImage)
