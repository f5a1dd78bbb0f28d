/*
 * Follows the last tapped tile until it lands, then searches for a way out through undo and
 * animates the tiles found together with the undo booster. The list of these tiles is also the
 * sign that a hint is on: when it is empty, there is nothing to clear.
 */
#include "game/level/hints/UndoHints.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/overrides/PropHintBackDebugOverride.h"
#include "game/framework/Analytics.h"
#include "game/level/boosters/BoosterBar.h"
#include "game/level/hints/IdleHelp.h"
#include "game/level/model/rules/hints/UndoHint.h"
#include "game/level/tiles/TileItemView.h"

LEVEL_PART(86, UndoHints)

void UndoHints::OnTap(TileItem& tile)
{
    ClearUndoHintIfActive();
    waitsFor = &tile;
}

void UndoHints::OnLanded(TileItem& tile)
{
    // After several quick taps only the last tile's landing starts a search.
    if (waitsFor != &tile)
        return;
    waitsFor = nullptr;
    After(0, [this] { TryShowUndoHintAfterTileToBar(); });
}

void UndoHints::TryShowUndoHintAfterTileToBar()
{
    if (panel.isOver || GameManager::PlayerData().HintMuted() || !Booster::IsUnLock(TotalItemData::Prop_Back))
        return;
    // Comes before the settings check, so an old hint ends even when new ones are switched off.
    ClearUndoHintIfActive();
    if (!PropHintBackDebugOverride::IsPropHintUndoNearDeathEnabled())
        return;
    if (TileList tiles = FindUndoHint(Run(), random); !tiles.empty())
        ApplyUndoHint(std::move(tiles));
}

void UndoHints::ApplyUndoHint(TileList tiles)
{
    // Ends the idle hints before the undo animations start, since it also stops the hints on the
    // booster bar. It restarts the idle time as well.
    Get<IdleHelp>().BeginAnew();
    undoHintTileItems = std::move(tiles);
    for (TileItem* tile : undoHintTileItems)
        tile->View->PlayUndoHintTileAnim(true);
    Get<BoosterBar>().Find(TotalItemData::Prop_Back)->PlayUndoNearDeathHintAnim(true);
    Analytics::Record("Level_PropHint_Back",
                      {{"Level", GameManager::PlayerData().NowLevel()}, {"SkillLogicVersion", 1}});
}

void UndoHints::ClearUndoHintIfActive()
{
    if (undoHintTileItems.empty())
        return;
    for (TileItem* tile : std::exchange(undoHintTileItems, {}))
        if (tile->View)
            tile->View->PlayUndoHintTileAnim(false);
    Get<BoosterBar>().Find(TotalItemData::Prop_Back)->PlayUndoNearDeathHintAnim(false);
}
