#pragma once

#include "engine/core/Enums.h"
#include "engine/tween/Tween.h"

class Placed;

// What a pressed button does: shrinks, swells, or nothing.
ENUM(BtnAnimType, Small = 0, Big, None)

Tween ShowPressed(Placed& body, BtnAnimType animation, bool isPressed);
