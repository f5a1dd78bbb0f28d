#pragma once

#include <set>
#include <string>
#include <vector>

class Placed;

// How tiles burst. The pool of all effects never lets go of it, so that no clear has to make anything.
namespace PlinketUtil {

inline constexpr float EffectsWait = 0.5f; // seconds until a level that has just opened has time to make them

std::string Effect_Chesspiece_Eliminate1(); // three in the rack
std::string Effect_Chesspiece_Eliminate2(); // the last three of a level
bool IsUseNewTileDestroyEffect();           // each kind bursts in its own way
bool IsNewTileByNewDestroyEffect();         // the player's skin has such bursts
std::string GetPlinketTileItemEffect(int tileId);

// Makes some ahead of their use, one every few frames. Below a parent that is seen they come to life for a moment,
// which brings their pictures to the screen's device: the first burst of a level has nothing to wait for.
struct EffectStock {
    std::string name;
    int count;
};
void PreloadEffects(const std::string& pool, const Placed& parent, const std::vector<EffectStock>& effects);
void PreloadTileDestroyEffect(const Placed& parent, const std::set<int>& tileIds); // for a level with these kinds
void PreloadTileItemPool(int num);                                                 // tiles themselves

} // namespace PlinketUtil
