#pragma once

#include <string>

std::string EditedLevelFile(int levelNum); // where a level goes when it is saved, as the player counts
