#pragma once

#include "engine/tween/Tween.h"

class Text;

// Somebody speaks: the words appear letter by letter, as fast as the player's language is read. Complete it for who
// reads faster.
Tween TypeOut(Text& text);
