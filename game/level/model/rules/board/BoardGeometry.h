#pragma once

#include "engine/core/Geometry.h"
#include "game/level/model/rules/board/CellSet.h"
#include "game/level/model/rules/level/Plinket_LevelData.h"

#include <array>

// Where tiles lie and which ones touch. A cell is a number from 0 to 255 on 16 columns; a tile is two cells wide and
// two high, so it overlaps tiles of other layers at its own cell and the eight around it.
namespace PlinketUtil {

inline constexpr int Columns = 16;
inline constexpr float EachWidth = 67; // from cell to cell
inline constexpr float EachHeight = 68;
inline constexpr float ChangeScale = 0.875f; // no board is drawn smaller

// In the space of the board's parent, for a place of a dealt level.
Vec3 GetTilePos(int layer, int mapIndex, const Plinket_LevelData& level);
Vec3 GetTileMove(int layer, int mapIndex, const Plinket_LevelData& level); // how far its pile is fanned out there

// The cell and those around it. At the edge the arithmetic goes on into the next row: levels keep column 15 free.
std::array<int, 9> GetLinkTileIndex(int mapIndex);
const CellSet& CellsTouching(int mapIndex); // the same as a set
const CellSet& CellsBeside(int mapIndex);   // the twelve where tiles lie side by side with one of the same layer

bool IsBeCover(int layer, int mapIndex, const Plinket_LevelData& level); // by a tile of any higher layer

} // namespace PlinketUtil
