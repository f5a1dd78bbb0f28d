#pragma once

#include <string>

struct Plinket_LevelData;

void FitToScreen(Plinket_LevelData& level); // its board is as large as there is room now
std::string EditedLevelFile(int levelNum);  // where a level goes when it is saved, as the player counts
bool IsLevelDamaged(int levelNum);          // its file is there and makes no sense: players get the level before it
