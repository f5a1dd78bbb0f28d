#pragma once

#include "engine/core/Delegate.h"

#include <string>
#include <vector>

// Reads layouts beside the game, with those that their components bring, and then all their pictures: so that the frame
// which makes the objects does nothing else. done is called in a later Assets::Update, whatever was found.
void PrepareLayouts(std::vector<std::string> names, Action done);
