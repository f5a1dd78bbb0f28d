#pragma once

#include <string>

class Placed;

// How tiles burst. All of it waits in one pool that never lets go, so that no clear has to make anything.
namespace PlinketUtil {

inline constexpr const char* TileItemDestroyEffectPoolName = "TileItemDestroyEffectPool";

std::string Effect_Chesspiece_Eliminate1(); // three in the rack
std::string Effect_Chesspiece_Eliminate2(); // the last three of a level
bool IsUseNewTileDestroyEffect();           // each kind bursts in its own way
bool IsNewTileByNewDestroyEffect();         // the player's skin has such bursts
std::string GetPlinketTileItemEffect(int tileId);

} // namespace PlinketUtil
