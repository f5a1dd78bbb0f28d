#pragma once

#include "engine/core/Delegate.h"
#include "game/level/model/rules/board/TileItem.h"

#include <array>

namespace AnimUtil {

// The last three tiles of a level celebrate: the first leaps out and back with a full turn, and the others run to it.
void ShowLastTileDestroyAnim(const std::array<TileItem*, 3>& tiles, Action finishAction);

} // namespace AnimUtil
