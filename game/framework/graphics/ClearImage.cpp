#include "game/framework/graphics/ClearImage.h"

COMPONENT(ClearImage)
