#pragma once

#include "levels/design/Sketch.h"

#include <filesystem>

// Levels drawn by hand, as art/by_hand.txt explains it, by their names.
std::map<std::string, Sketch> ReadDrawnLevels(const std::filesystem::path& file);
