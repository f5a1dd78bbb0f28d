#pragma once

#include "engine/core/Geometry.h"
#include "game/level/model/rules/board/ChooseBar.h"

#include <optional>
#include <span>

// Where tiles stand in the rack: by the order of its groups, and by the places of its slots on the screen.
namespace ChooseBarIndexUtil {

inline constexpr float DefaultSnapThresholdSqr = 2500;

int GetLinearIndex(const ChooseBar& rack, const TileItem& tile); // -1 when it is not there
float GetSnapThresholdSqr(Vec3 slot0, Vec3 slot1);               // so near a slot a tile counts as standing in it
int EstimateNearestIndex(Vec3 place, std::span<const std::optional<Vec3>> slots);

} // namespace ChooseBarIndexUtil
