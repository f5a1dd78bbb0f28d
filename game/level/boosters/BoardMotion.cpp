#include "game/framework/Log.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/level/screen/LevelBoard.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/tiles/TileItemView.h"

// Tiles that come back to the board, change places on it, or get another face because the player has chosen another
// skin.
class BoardMotion : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnMoved(TotalItemData source) override;

private:
    void CommonEventCallBack(Object* sender, GameEventArgs& e);
    void ChangeAllTileIcon();
    void FlyBack(TileItem& tile);
    void FlyToNewPlace(TileItem& tile);
    void Settle(TileItem& tile);
    void LieDown(TileItem& tile); // where the rules have it now

    bool isRearranged = false;
};
LEVEL_PART(45, BoardMotion)

void BoardMotion::OnInit()
{
    panel.SubscribeEvent(CommonEventArgs::EventId, {this, &BoardMotion::CommonEventCallBack});
}

void BoardMotion::CommonEventCallBack(Object*, GameEventArgs& e)
{
    if (static_cast<CommonEventArgs&>(e).Type == CommonEventType::ChangeTileIconID)
        ChangeAllTileIcon();
}

void BoardMotion::ChangeAllTileIcon()
{
    for (const TileItem& tile : Run().Tiles())
        if (tile.View)
            tile.View->SetImage();
}

void BoardMotion::OnEvent(const LevelEvent& event, TotalItemData source)
{
    switch (event.Type) {
    case LevelEventType::Returned:
        return FlyBack(event.Tile());
    case LevelEventType::Rekinded:
        return event.Tile().View->SetImage();
    case LevelEventType::Moved:
        isRearranged = true;
        return source == TotalItemData::Prop_ChangePos ? FlyToNewPlace(event.Tile()) : LieDown(event.Tile());
    default:
        break;
    }
}

void BoardMotion::OnMoved(TotalItemData)
{
    if (std::exchange(isRearranged, false))
        Get<LevelBoard>().RefreshAllMapTilesSiblingOrder();
}

// Over the rack and the board, so that it is always seen.
void BoardMotion::FlyBack(TileItem& tile)
{
    constexpr float Pause = 0.08f, Flight = 0.4f, Resize = 0.2f;
    TileItemView& view = *tile.View;
    const SceneObject& board = *panel.PlinketParent;
    const Vec3 place = board.ToWorld() * Get<LevelBoard>().PlaceOf(tile).XY();
    const float size = board.WorldScale().x / view.Parent()->WorldScale().x;
    const float tilt = view.WorldPosition().x >= 0 ? -20.0f : 20.0f;
    view.SetAsLastSibling();
    view.KillTweens();
    Sequence()
        .Wait(Pause)
        .Append(view.WorldMoveTo(place, Flight).Ease(Ease::OutSine))
        .Join(view.ScaleTo(size, Resize))
        .Insert(Pause, view.RotateTo(tilt, Flight * 2 / 3))
        .Insert(Pause + Flight * 2 / 3, view.RotateTo(0, Flight / 3))
        .Append(view.ShakeRotation(0.1f, {0, 0, 5}, 8, {.randomness = 180}))
        .OnComplete([this, &tile] { Settle(tile); })
        .LinkTo(this);
}

void BoardMotion::Settle(TileItem& tile)
{
    tile.View->SetParent(&*panel.PlinketParent);
    LieDown(tile);
    Get<LevelBoard>().RefreshAllMapTilesSiblingOrder();
    Log::Info("[Plinket][UndoNew] restored tile to layer={0} map={1} id={2}", tile.Data.Layer, tile.Data.MapID,
              tile.Data.TileID);
}

// At once: nobody is to see when the difficulty exchanges a tile that comes into view.
void BoardMotion::LieDown(TileItem& tile)
{
    TileItemView& view = *tile.View;
    view.KillTweens();
    view.SetLocalPosition(Get<LevelBoard>().PlaceOf(tile));
    view.SetScale(1);
    view.SetRotation(0);
    view.Init(tile, [this](TileItem& tapped) { panel.Tap(tapped); });
    view.ShowAttachment();
}

// Outwards first, as if the board took a breath, and tumbling a little. Ice and glue keep their places: they are seen
// again when the tiles lie there.
void BoardMotion::FlyToNewPlace(TileItem& tile)
{
    constexpr float Outwards = 1.4f, Flight = 0.4f;
    TileItemView& view = *tile.View;
    view.Init(tile, [this](TileItem& tapped) { panel.Tap(tapped); });
    view.HideAttachment();
    view.KillTweens();
    const float tilt = tile.Number % 2 ? 24.0f : -24.0f;
    Sequence()
        .Append(view.LocalMoveTo(view.LocalPosition() * Outwards, Flight).Ease(Ease::OutBack))
        .Join(view.RotateTo(tilt, Flight))
        .Append(view.LocalMoveTo(Get<LevelBoard>().PlaceOf(tile), Flight).Ease(Ease::OutBack))
        .Join(view.RotateTo(0, Flight))
        .OnComplete([&view] { view.ShowAttachment(); })
        .LinkTo(&view.ThisObject());
}
