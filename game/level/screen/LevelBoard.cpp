#include "game/level/screen/LevelBoard.h"

#include "engine/device/Device.h"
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
    Device::Get().Resized.Add({this, &LevelBoard::Fit}); // phones unfold
    ShowPlinketMap();
    After(PlinketUtil::EffectsWait,
          [this] { PlinketUtil::PreloadTileDestroyEffect(*panel.TopChooseRoot, Data().GetAllTileIdHashSet()); });
}

void LevelBoard::OnFrame()
{
    if (RoomLost() != lostRoom)
        Fit();
}

void LevelBoard::Fit()
{
    constexpr float Height = 14 * PlinketUtil::EachHeight; // of the highest boards
    Plinket_LevelData& level = Data().PlinketData;
    FitToScreen(level);
    lostRoom = RoomLost();
    const float part = 1 - lostRoom / Height;
    panel.PlinketParent->SetScale(part * std::clamp(level.Scale, PlinketUtil::ChangeScale, 2.0f));
    panel.PlinketParent->SetPosition({part * level.MoveVect.x * PlinketUtil::EachWidth,
                                      lostRoom / 2 - part * level.MoveVect.y * PlinketUtil::EachHeight});
}

// The boosters stand above the banner. In a low window that is so high that they would lie over the lowest tiles.
float LevelBoard::RoomLost() const
{
    constexpr float Spare = 250; // between the boosters and the highest boards
    return std::max(0.0f, panel.SkillRoot->Position().y - Spare);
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
