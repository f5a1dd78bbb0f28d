// What the rest of the game asks the merge event.

#include "game/events/merge/period/MergeManager.h"
#include "game/framework/AnviloUtility.h"
#include "game/meta/looks/TileImageCell.h"

namespace {

ANSWER(AnviloUtility::MergeThemeName, [] {
    const MergeTheme theme = MergeManager::Theme();
    // Ocean is answered with an empty name, the other themes with their own.
    return theme == MergeTheme::Ocean ? std::string() : ToText(theme);
})
ANSWER(TileImageCell::IsWonInMergeEvent, [](int tileId) {
    // The order matters: the running event is used only after CanUseMergeUI has agreed.
    return MergeManager::CanUseMergeUI() && MergeManager::CurActivity()->Schedule().TileId == tileId;
})
ANSWER(TileImageCell::MergeEventMenu, [] { return MergeManager::GetMergeMenuName("MergeMainMenu"); })

} // namespace
