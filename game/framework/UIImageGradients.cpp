/*
 * Registers three image gradient classes as components and does nothing else.
 */
#include "game/framework/UIImageGradientDirectional.h"
#include "game/framework/UIImageGradientEx.h"

COMPONENT(UIImageGradientDirectional)
COMPONENT(UIImageGradientEx)
COMPONENT(UIImageGradientFourCorners)
