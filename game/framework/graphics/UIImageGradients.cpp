/*
 * Holds the COMPONENT lines of the gradients that are written in headers alone.
 */
#include "game/framework/graphics/UIImageGradientDirectional.h"
#include "game/framework/graphics/UIImageGradientEx.h"

COMPONENT(UIImageGradientDirectional)
COMPONENT(UIImageGradientEx)
COMPONENT(UIImageGradientFourCorners)
