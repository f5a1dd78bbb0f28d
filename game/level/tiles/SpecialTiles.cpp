/*
 * Turns the events of a level into motion, sound and counters for tiles that carry something.
 * OnEvent sends each kind of event to its own method, and these mostly end in SetAttachment, which
 * brings a view in line with its tile's data. Two cases take longer: a tapped glued pair is
 * remembered in parting until OnMoved separates it, and a mystery tile is held when taken until
 * OnLanded has opened it. Gold and oil drums are counted in data nodes at once, while the counter
 * on the screen answers when the flying object arrives.
 */
#include "game/level/tiles/SpecialTiles.h"

#include "game/framework/DataNodeComponent.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/pools/ObjectPoolComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/counters/GameCoinBar.h"
#include "game/level/model/mystery/MysteryTileDefine.h"
#include "game/level/screen/RackMotion.h"
#include "game/level/tiles/AttachItem.h"
#include "game/level/tiles/GoldFlyObject.h"
#include "game/level/tiles/GoodJobFlyEffect.h"
#include "game/level/tiles/TileClearEffects.h"
#include "game/level/tiles/TileItemView.h"

LEVEL_PART(12, SpecialTiles) // before the rack, which must know whom to wait for

namespace {

constexpr const char* GoldFlyPool = "GoldFlyObjectPool";
constexpr const char* GoodJobFlyPool = "GoodJobFlyEffectPool";
constexpr const char* GoldNode = "GoldTileCurrentCount";
constexpr const char* OilDrumNode = "OilDrumCollectNum";

constexpr float LeanBack = 0.16f, PullApart = 0.33f; // seconds in which glued tiles part

void Burst(const TileItemView& view, const char* effect, const char* sound)
{
    Effects::ShowBeside(view, effect, 1);
    SoundExtension::PlayAudio(sound);
}

void CountOne(const char* node)
{
    GameManager::DataNode().SetData(node, GameManager::DataNode().GetData(node, 0) + 1);
}

} // namespace

// --- The level begins and ends

void SpecialTiles::OnInit()
{
    // The bar must be found first, since SetGoldLevelType below writes to it. Both counts are set
    // to 0 before that call too, because showing a counter refreshes its text.
    Coin_Bar = panel.Top->GetBelow<GameCoinBar>(true);
    // One glued tile is enough to set the flag. In a level that begins without glue, PlaceGlue
    // then returns before it walks the board.
    for (const TileItem& tile : Run().Board())
        hasGlue |= tile.Data.AttachID == Attach::Glue;
    PlaceGlue();
    GameManager::DataNode().SetData(GoldNode, 0);
    GameManager::DataNode().SetData(OilDrumNode, 0);
    SetGoldLevelType();
}

// What flies there is made before it is needed.
void SpecialTiles::SetGoldLevelType()
{
    // Without gold the coins keep their place and no pool is filled.
    if (Data().PlinketData.GoldTileCount == 0)
        return;
    constexpr int AtOnce = 3;
    // Asked once and copied into the delayed call, so that the pool filled half a second later
    // fits the texts that are shown or hidden now.
    const bool saysItself = ShouldUseWorldCupGoldCollectFlyEffect();
    After(PlinketUtil::EffectsWait, [this, saysItself] {
        PlinketUtil::PreloadEffects(saysItself ? GoodJobFlyPool : GoldFlyPool, *panel.TopChooseRoot,
                                    {{saysItself ? "GoodJobFlyEffect" : "GoldFlyObject", AtOnce}});
        PlinketUtil::PreloadEffects(Effects::Pool, *panel.TopChooseRoot, {{"Eff_jinkuai_Fragment", AtOnce}});
    });
    GameGoldBar& gold = *Coin_Bar->goldBar;
    gold.totalText->SetText(std::to_string(Data().PlinketData.GoldTileCount));
    gold.SetCountTextsVisible(!saysItself);
    ShowCounter(gold, true);
}

// Either pool may be absent: the one for gold is also used by oil drums, and the other belongs to
// levels where tiles speak for themselves. Hence the question before each is destroyed.
void SpecialTiles::OnRelease()
{
    ShowCounter(*Coin_Bar->goldBar, false);
    ShowCounter(*Coin_Bar->oilDrumBar, false);
    for (const char* pool : {GoldFlyPool, GoodJobFlyPool})
        if (GameManager::ObjectPool().HasObjectPool(pool))
            GameManager::ObjectPool().DestroyObjectPool(pool);
}

// In the place of the coins.
void SpecialTiles::ShowCounter(LevelCounterBar& bar, bool isShown)
{
    // A repeated call changes nothing. Each oil drum asks for its counter anew, and OnRelease
    // hides both bars although one or both may never have been shown.
    if (bar.IsActive() == isShown)
        return;
    // The text is refreshed while the bar is still hidden, so no old number is seen.
    bar.RefreshGoldText();
    bar.SetActive(isShown);
    Coin_Bar->body->SetActive(!isShown);
}

void SpecialTiles::OnEvent(const LevelEvent& event, TotalItemData source)
{
    using enum LevelEventType;
    switch (event.Type) {
    case Taken:
        // The rack must not settle this tile while its kind is still hidden. OnLanded ends the
        // hold once the lid has broken.
        if (event.Tile().View->IsMysteryShown())
            Get<RackMotion>().Hold(event.Tile());
        break;
    case Refused:
        return Refuse(event);
    case Thawed:
        Burst(*event.Tile().View, "Effect_IceBall_Broken", "SFX_ice_cracking");
        return event.Tile().View->SetAttachment();
    case Unglued:
        // No item as the source means that the player tapped the tile, and only then does the pair
        // part with a show.
        return Unglue(event, source == TotalItemData::None);
    case GoldCracked:
        return Crack(event.Tile());
    case GoldCollected:
        return CollectGold(event.Tile());
    case OilDrumCollected:
        return CollectOilDrum(event.Tile());
    default:
        break;
    }
}

void SpecialTiles::OnMoved(TotalItemData)
{
    // The exchange empties parting before the pair is used, so one tap parts it once, however many
    // moves follow. With no pair waiting, partner is null and the step is skipped.
    if (const auto [tile, partner] = std::exchange(parting, {}); partner)
        Separate(*tile, *partner);
    // A move can uncover tiles, which may change whether a pair's glue is bright or dark.
    PlaceGlue();
}

// --- Ice and glue

void SpecialTiles::Refuse(const LevelEvent& event)
{
    // The places in Tiles may be empty, and a tile may have no view at the moment; both are passed
    // over.
    for (TileItem* tile : event.Tiles)
        if (tile && tile->View) {
            tile->View->ImageTrans().PunchPosition({6, 2, 0}, 0.2f);
            if (AttachItem* item = tile->View->Attachment())
                item->Shake();
        }
}

// The right tile of a pair shows what holds both. It is bright while one of them is.
void SpecialTiles::PlaceGlue()
{
    if (!hasGlue)
        return;
    // Both tiles of a pair come by here, each with the other as its partner. With MapIDs 12 and
    // 13, tile 13 finds 12 < 13 and shows its glue, while tile 12 hides its own.
    for (const TileItem& tile : Run().Board())
        if (const TileItem* partner = Run().GluePartner(tile); partner && tile.View && tile.View->Attachment()) {
            AttachItem& glue = *tile.View->Attachment();
            const bool isDark = tile.IsBeCover() && partner->IsBeCover();
            glue.SetActive(partner->Data.MapID < tile.Data.MapID);
            // Going dark takes effect at once and brightening fades over 0.2 seconds, the same as
            // in TileItemView::SetColor, so glue and tiles change together.
            glue.SetColor(isDark ? TileUtil::BlackColor() : Color(), isDark ? 0 : 0.2f);
        }
}

// Tapped, both leave together, and part before they fly.
void SpecialTiles::Unglue(const LevelEvent& event, bool isTapped)
{
    const auto [tile, partner, nobody] = event.Tiles;
    // When an item did it, or there is no partner, the glue just goes from whichever views exist.
    if (!isTapped || !partner) {
        for (const TileItem* each : {tile, partner})
            if (each && each->View)
                each->View->SetAttachment();
        return;
    }
    // The pair is only noted here; Separate runs from OnMoved. The rack is told to wait 0.16 +
    // 0.33 = 0.49 seconds for each, which is as long as ShowSeparateAnim lasts.
    parting = {tile, partner};
    for (TileItem* each : parting)
        Get<RackMotion>().HoldBack(*each, LeanBack + PullApart);
}

// Each view carries a glue of its own. The first tile's is released without a show, and the
// partner's is the one seen to break.
void SpecialTiles::Separate(TileItem& tile, TileItem& partner)
{
    constexpr float SnapsAfter = 0.3f;
    ShowSeparateAnim(tile, -1);
    ShowSeparateAnim(partner, 1);
    if (AttachItem* hidden = tile.View->TakeAttachment())
        hidden->Release();
    // Taken out of the view, so the glue no longer follows what becomes of the tile. From here on
    // this method looks after it.
    AttachItem* glue = partner.View->TakeAttachment();
    if (!glue)
        return;
    glue->SetParent(panel.TopChooseRoot.Get());
    glue->SetAsLastSibling();
    // The glue breaks as the leaning ends and the pull begins.
    glue->After(LeanBack, [glue] { glue->Break(); });
    // The place is read now and kept by value, since the glue may be gone when the effect starts
    // 0.3 seconds later.
    After(SnapsAfter, [this, place = glue->Child(0).WorldPosition()] {
        Effects::Show("Rigform_Attachment_Glue", 1.2f, place, panel.TopChooseRoot.Get());
    });
}

// The sign of side mirrors the whole motion. With -1 a view leans by (-5, 16), is pulled by (-60,
// -10) and turns by +19 degrees, so it ends 65 to the left and 6 higher. Meanwhile it has grown by
// a tenth.
void SpecialTiles::ShowSeparateAnim(TileItem& tile, float side)
{
    TileItemView& view = *tile.View;
    Sequence()
        .Append(view.MoveBy({5 * side, 16}, LeanBack).Ease(Ease::OutCubic))
        .Join(view.ScaleTo(view.Scale().x * 1.1f, LeanBack).Ease(Ease::OutCubic))
        .Append(view.MoveBy({60 * side, -10}, PullApart).Ease(Ease::Linear))
        .Join(view.RotateBy({0, 0, -19 * side}, PullApart).Ease(Ease::Linear))
        .OwnedBy(&view.ThisObject());
}

// --- Gold and oil drums

void SpecialTiles::Crack(TileItem& tile)
{
    Burst(*tile.View, "Eff_jinkuai_Fragment", "SFX_Butterfly_Tile_Break");
    // The tile can still be gold after a crack; SetAttachment then shows the sprite for its new
    // AttachState.
    tile.View->SetAttachment();
}

void SpecialTiles::CollectGold(TileItem& tile)
{
    // Counted before anything flies, so the number is already right when the arrival refreshes the
    // text.
    CountOne(GoldNode);
    tile.View->SetAttachment();
    if (!ShouldUseWorldCupGoldCollectFlyEffect()) {
        SoundExtension::PlayAudio("SFX_Butterfly_Tile_Collect");
        return Fly(tile, "GoldFlyObject", *Coin_Bar->goldBar);
    }
    // Read once and copied, because the callback uses it when the effect is there, wherever the
    // view may be by then.
    const Vec3 place = tile.View->WorldPosition();
    GameManager::ObjectPool().SpawnWithRecycle<EffectObject>("GoodJobFlyEffect", GoodJobFlyPool, 2, place, 0,
                                                             panel.TopChooseRoot.Get(),
                                                             [place, bar = Coin_Bar->goldBar](EffectObject& effect) {
                                                                 effect.Target()->SetActive(true);
                                                                 effect.Target()->Get<GoodJobFlyEffect>()->OnShow(
                                                                     place, [bar] { bar->RefreshGoldText(); }, 1);
                                                             });
}

void SpecialTiles::CollectOilDrum(TileItem& tile)
{
    // Asked before ShowCounter makes the bar active, so that this sound is heard only for the drum
    // that brings the counter up.
    if (!Coin_Bar->oilDrumBar->IsActive())
        SoundExtension::PlayAudio(SoundType::SFX_Collection_OilDrum_Appear);
    SoundExtension::PlayAudio("SFX_Collection_OilDrum_Fly");
    // The counter appears before this drum is counted; the bar hears of the new one through
    // OnFlyEnd.
    ShowCounter(*Coin_Bar->oilDrumBar, true);
    CountOne(OilDrumNode);
    tile.View->SetAttachment();
    Fly(tile, "OilDrumFlyObject", *Coin_Bar->oilDrumBar, "SFX_Collection_OilDrum");
}

// Gold and oil drums share this pool under different asset names. The bar is held as a Ref, since
// the inner callback runs on arrival, long after this call has returned. Gold passes no arrival
// sound, and null means silence.
void SpecialTiles::Fly(const TileItem& tile, const char* asset, LevelCounterBar& bar, const char* arrivalSound)
{
    GameManager::ObjectPool().SpawnWithRecycle<EffectObject>(
        asset, GoldFlyPool, 1.5f, tile.View->WorldPosition(), 0, panel.TopChooseRoot.Get(),
        [bar = Ref<LevelCounterBar>(&bar), arrivalSound](EffectObject& effect) {
            effect.Target()->SetActive(true);
            effect.Target()->Get<GoldFlyObject>()->OnShow(bar->Icon(), [bar, arrivalSound] {
                if (arrivalSound)
                    SoundExtension::PlayAudio(arrivalSound);
                bar->OnFlyEnd({});
            });
        });
}

// --- Mystery tiles

// One shows its kind in the rack, and only then may a three of it go.
void SpecialTiles::OnLanded(TileItem& tile)
{
    if (!tile.View->IsMysteryShown())
        return;
    MysteryTileAudio::PlayBreak();
    // IsMysteryShown has just found an attachment, so there is one to take. Moved to another
    // parent, the lid can break apart while the tile beneath it stays as it is.
    AttachItem& lid = *tile.View->TakeAttachment();
    lid.SetParent(&*panel.Prop_Parent);
    // Break gives the length of its animation, and the tile settles after a fixed share of it.
    After(lid.Break() * MysteryTileDefine::BarEliminateDelayOfExplodeRatio,
          [this, &tile] { Get<RackMotion>().Settle(tile); });
}
