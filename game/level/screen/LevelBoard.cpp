/*
 * Lays out the tiles and keeps the board within the room that rack and boosters leave. OnInit
 * first fits the board and then spawns a view for each tile on it; the last view carries the
 * callback that lets the panel begin. OnFrame compares the room with the one last fitted to, and
 * fits again when it differs. Later events recolour tiles that get covered or uncovered.
 */
#include "game/level/screen/LevelBoard.h"

#include "game/framework/Log.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/model/LevelFiles.h"
#include "game/level/model/rules/board/BoardGeometry.h"
#include "game/level/tiles/TileClearEffects.h"
#include "game/level/tiles/TileItemView.h"

#include <algorithm>
#include <array>

LEVEL_PART(10, LevelBoard)

void LevelBoard::OnInit()
{
    Fit();
    ShowPlinketMap();
    After(PlinketUtil::EffectsWait,
          [this] { PlinketUtil::PreloadTileDestroyEffect(*panel.TopChooseRoot, Data().GetAllTileIdHashSet()); });
}

// Phones unfold, and banners come and go.
void LevelBoard::OnFrame()
{
    if (RoomNow() != room)
        Fit();
}

// In a low window it moves away from what would cover it, and shrinks when that is not enough.
void LevelBoard::Fit()
{
    Plinket_LevelData& level = Data().PlinketData;
    FitToScreen(level);
    room = RoomNow();
    const float height = level.Rows * PlinketUtil::EachHeight;
    // Below 1 only when the board is higher than the room: 1000 high with 400 above and 400 below
    // gives 0.8.
    const float part = std::min(1.0f, (room.above + room.below) / height);
    const float half = part * height / 2;
    // Shifts no further than needed: 1000 high with 400 above and 700 below, the middle goes to
    // -100 and the board reaches from 400 down to -600. The two bounds cannot clash, because the
    // shrunk height never exceeds the whole room.
    const float middle = std::max(half - room.below, std::min(0.0f, room.above - half));
    // The level's own scale is clamped first and shrunk afterwards, so the result may lie below
    // ChangeScale. The shift by MoveVect shrinks with it.
    panel.PlinketParent->SetScale(part * std::clamp(level.Scale, PlinketUtil::ChangeScale, 2.0f));
    panel.PlinketParent->SetPosition(
        {part * level.MoveVect.x * PlinketUtil::EachWidth, middle - part * level.MoveVect.y * PlinketUtil::EachHeight});
}

// The rack hangs from the upper edge, and the boosters stand on the lower one or on the banner.
LevelBoard::Room LevelBoard::RoomNow() const
{
    constexpr float Rack = 390, Boosters = 270; // how far they reach in, and a gap
    const float edge = panel.ParentRoot->Size().y / 2;
    // Both distances start here: a middle 50 higher has 50 less above and 50 more below.
    const float middle = panel.CenterRectTrans->Parent()->Position().y + panel.CenterRectTrans->Position().y;
    return {.above = edge - Rack + panel.ChooseImagesTransform->Position().y - middle,
            .below = edge - Boosters - panel.SkillRoot->Position().y + middle};
}

// Boosters are introduced in some levels; there the board is there at once.
bool LevelBoard::IsShowTileAnim() const
{
    constexpr std::array introductions{5, 6, 9, 13, 23};
    return std::ranges::find(introductions, Data().LevelNum) == introductions.end();
}

void LevelBoard::ShowPlinketMap()
{
    constexpr float StartsAfter = 0.4f;
    const bool isAnimated = IsShowTileAnim();
    if (isAnimated)
        After(0.6f, [] { SoundExtension::PlayAudio("PlinketOpen"); });
    // Found beforehand, as the callback is handed over while the view is being set up.
    const TileItem* last = nullptr;
    for (const TileItem& tile : Run().Board())
        last = &tile;
    const auto begin = [this] { After(StartsAfter, [this] { panel.Begin(); }); };
    for (TileItem& tile : Run().Board()) {
        TileItemView& view = TileItemView::Spawn(*panel.PlinketParent);
        view.InitByAnim(
            tile, PlaceOf(tile), [this](TileItem& tapped) { panel.Tap(tapped); }, isAnimated,
            &tile == last ? Action(begin) : nullptr);
    }
    // Without tiles no view carries the callback, and the level would not begin.
    if (!last) {
        Log::Warning("ShowPlinketMap empty");
        begin();
    }
}

void LevelBoard::OnEvent(const LevelEvent& event, TotalItemData)
{
    using enum LevelEventType;
    if (event.Type == Uncovered || event.Type == Covered)
        event.Tile().View->SetColor();
}

Vec3 LevelBoard::PlaceOf(const TileItem& tile) const
{
    return PlinketUtil::GetTilePos(tile.Data.Layer, tile.Data.MapID, Data().PlinketData);
}

void LevelBoard::RefreshAllMapTilesSiblingOrder()
{
    // Only views lying on the board are numbered, without gaps; tiles whose view hangs elsewhere
    // are passed over.
    int place = 0;
    for (TileItem& tile : Run().Board())
        if (tile.View && tile.View->Parent() == &*panel.PlinketParent)
            tile.View->SetSiblingIndex(place++);
}

void LevelBoard::OnRelease()
{
    for (TileItem& tile : Run().Tiles())
        if (tile.View)
            tile.View->OnRelease();
}
