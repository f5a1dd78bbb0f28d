#include "game/level/tiles/SpecialTiles.h"

#include "engine/motion/Particles.h"
#include "engine/text/Text.h"
#include "game/framework/DataNodeComponent.h"
#include "game/framework/GameManager.h"
#include "game/framework/pools/ObjectPoolComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/model/mystery/MysteryTileDefine.h"
#include "game/level/screen/RackMotion.h"
#include "game/level/tiles/AttachItem.h"
#include "game/level/tiles/TileItemView.h"

LEVEL_PART(12, SpecialTiles) // before the rack, which must know whom to wait for

namespace {

constexpr const char* GoldBar = "goldBar";
constexpr const char* OilDrumBar = "oilDrumBar";

void Burst(const TileItemView& view, const char* effect, const char* sound)
{
    GameManager::ObjectPool().SpawnWithRecycle<EffectObject>(effect, TileItemView::EffectPoolName, 1.5f,
                                                             view.WorldPosition(), 0, view.Parent(), nullptr);
    SoundExtension::PlayAudio(sound);
}

} // namespace

void SpecialTiles::OnInit()
{
    for (const TileItem& tile : Run().Board()) {
        goldTotal += tile.Data.AttachID == Attach::Gold;
        hasGlue |= tile.Data.AttachID == Attach::Glue;
    }
    PlaceGlue();
    GameManager::DataNode().SetData("GoldTileCurrentCount", 0);
    GameManager::DataNode().SetData("OilDrumCollectNum", 0);
    if (goldTotal > 0)
        ShowCount(GoldBar, 0);
}

// The right tile of a pair shows what holds both.
void SpecialTiles::PlaceGlue()
{
    if (!hasGlue)
        return;
    for (const TileItem& tile : Run().Board())
        if (const TileItem* partner = Run().GluePartner(tile); partner && tile.View && tile.View->Attachment())
            tile.View->Attachment()->SetActive(partner->Data.MapID < tile.Data.MapID);
}

void SpecialTiles::OnEvent(const LevelEvent& event, TotalItemData)
{
    using enum LevelEventType;
    switch (event.Type) {
    case Taken:
        if (event.Tile().View->IsMysteryShown())
            Get<RackMotion>().Hold(event.Tile());
        break;
    case Refused:
        return Refuse(event);
    case Thawed:
        Burst(*event.Tile().View, "Effect_IceBall_Broken", "SFX_ice_cracking");
        return event.Tile().View->SetAttachment();
    case Unglued:
        return Part(event);
    case GoldCracked:
        return Crack(event.Tile());
    case GoldCollected:
        return Collect(event.Tile(), GoldBar, gold);
    case OilDrumCollected:
        return Collect(event.Tile(), OilDrumBar, drums);
    default:
        break;
    }
}

void SpecialTiles::Refuse(const LevelEvent& event)
{
    for (TileItem* tile : event.Tiles)
        if (tile && tile->View)
            tile->View->ImageTrans().PunchPosition({6, 2, 0}, 0.2f);
}

void SpecialTiles::Part(const LevelEvent& event)
{
    Burst(*event.Tile().View, "Rigform_Attachment_Glue", "SFX_ClickTile_pop");
    for (TileItem* tile : event.Tiles)
        if (tile && tile->View)
            tile->View->SetAttachment();
}

void SpecialTiles::Crack(TileItem& tile)
{
    Burst(*tile.View, "Eff_jinkuai_Fragment", "SFX_Butterfly_Tile_Break");
    tile.View->SetAttachment();
}

// What was found flies from its tile to where it is counted.
void SpecialTiles::Collect(TileItem& tile, const char* bar, int& count)
{
    ++count;
    const bool isGold = bar == GoldBar;
    GameManager::DataNode().SetData(isGold ? "GoldTileCurrentCount" : "OilDrumCollectNum", count);
    SoundExtension::PlayAudio(isGold ? "SFX_Butterfly_Tile_Collect" : "SFX_Collection_OilDrum_Fly");
    AttachItem* found = tile.View->TakeAttachment();
    const SceneObject* goal = panel.Top->FindBelow(bar);
    if (!found || !goal)
        return;
    ShowCount(bar, count - 1);
    found->SetColor({}, 0);
    found->SetParent(&*panel.TopChooseRoot);
    found->SetAsLastSibling();
    Sequence()
        .Append(found->ScaleTo(1.4f, 0.2f))
        .Append(found->ScaleTo(1.2f, 0.3f).Ease(Ease::InQuad))
        .Append(found->WorldMoveTo(*goal, 0.3f).Ease(Ease::InOutQuad))
        .Join(found->ScaleTo(0.7f, 0.3f).Ease(Ease::InOutQuad))
        .OnComplete([part = Ref(this), found, bar, count] {
            found->Release();
            if (!part)
                return;
            part->ShowCount(bar, count);
            part->panel.Top->FindBelow(bar)->Pop();
        })
        .LinkTo(found);
}

// In the place of the coins.
void SpecialTiles::ShowCount(const char* bar, int count)
{
    SceneObject* counter = panel.Top->FindBelow(bar);
    if (!counter)
        return;
    counter->SetActive(true);
    if (SceneObject* coins = counter->Parent()->Find("body"))
        coins->SetActive(false);
    counter->FindBelow("currentText")->Get<Text>()->SetText(std::to_string(count));
    if (bar == GoldBar)
        counter->FindBelow("totalText")->Get<Text>()->SetText(std::to_string(goldTotal));
}

// A mystery tile shows its kind in the rack, and only then may a three of it go.
void SpecialTiles::OnLanded(TileItem& tile)
{
    if (!tile.View->IsMysteryShown())
        return;
    MysteryTileAudio::PlayBreak();
    AttachItem& lid = *tile.View->TakeAttachment();
    lid.SetParent(&*panel.Prop_Parent);
    lid.Break();
    constexpr float Reveal = MysteryTileDefine::RevealRigformFadeFallbackSec;
    After(Reveal * MysteryTileDefine::BarEliminateDelayOfExplodeRatio,
          [this, &tile] { Get<RackMotion>().Settle(tile); });
}

void SpecialTiles::OnRelease()
{
    for (const char* bar : {GoldBar, OilDrumBar})
        if (SceneObject* counter = panel.Top->FindBelow(bar); counter && counter->IsActive()) {
            counter->SetActive(false);
            if (SceneObject* coins = counter->Parent()->Find("body"))
                coins->SetActive(true);
        }
}
