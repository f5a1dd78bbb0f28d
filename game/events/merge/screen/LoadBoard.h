#pragma once

#include "game/events/merge/screen/MergeBoard.h"

#include <string>

// For themes whose boards change: the board of a layout, in place of the last one. Without it there is nothing to play
// on: it says so, and throws.
MergeBoard& LoadBoard(const std::string& layout, SceneObject& root);
