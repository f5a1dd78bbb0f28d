/*
 * Presents a won scene or tile skin and lets the player use it or keep it for later. OnInit reads
 * the reward and puts the parts into their starting state, OnShow runs the reveal that ends with
 * the buttons, and both Use and Collect end in Leave, which sends the prize flying. IsScene picks
 * the branch for the kind of prize throughout. isDecided is shared by these steps: the first
 * decision counts, and no reveal starts after it.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/BGModel.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/looks/NewLookPanel.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/rewards/flying/FlyReward.h"
#include "game/ui/GameUIComponent.h"

// A scene or a tile skin has come as a prize. The prize of a scene turns like a coin until it is its photo. Used at
// once it flies to the way into the next level, else to the album. Opened with the prize.
class GetBGOrTileItemPanel : public NewLookPanel {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;

protected:
    void Use() override;
    void Collect() override;

private:
    bool IsScene() const { return totalItemDataCache.Type() == TotalItemType::Item_BgID; }
    // What flies off at the end: a scene has become its photo by then, a tile skin is still the
    // reward's icon.
    Placed& Thing() const { return IsScene() ? static_cast<Placed&>(*BG_Parent) : *inputItemParent; }
    Routine TurnIntoPicture();
    Routine PopUp();
    void ShowButtons();
    void Leave(Placed* goal, float punch);

    Ref<Image> blackBg;
    Ref<SceneObject> titleForNewBg;
    Ref<SceneObject> titleForNewTile;
    Ref<SceneObject> effectBehindBg;
    Ref<SceneObject> effectBehindItem;
    Ref<SceneObject> startEffect;
    Ref<SceneObject> inputItemParent;
    Ref<Image> inputItemImage;
    TotalItemData totalItemDataCache;
    bool isDecided = false;

    FIELDS(GetBGOrTileItemPanel, NewLookPanel, blackBg, titleForNewBg, titleForNewTile, effectBehindBg,
           effectBehindItem, startEffect, inputItemParent, inputItemImage)
};
FORM(GetBGOrTileItemPanel)

void GetBGOrTileItemPanel::OnInit(const Value& userData)
{
    const auto reward = userData.As<Ref<FlyReward>>();
    // Stored before the rest, because IsScene reads it and decides titles, picture and reveal.
    totalItemDataCache = reward->RewardType();
    isDecided = false;
    blackBg->SetAlpha(0.91f);
    inputItemImage->SetSprite(AnviloUtility::GetRewardSpriteKey(totalItemDataCache, 1));
    titleForNewBg->SetActive(IsScene());
    titleForNewTile->SetActive(!IsScene());
    BindButtons();
    if (IsScene())
        ShowScene(totalItemDataCache.RefID);
    for (const Ref<SceneObject>& part : {BG_Parent, effectBehindBg, effectBehindItem, startEffect})
        part->SetActive(false);
    Btn_Trans->SetActive(false);
    // An earlier reveal of a scene leaves the icon hidden and turned edge-on, so all of this is
    // set anew for each prize.
    inputItemParent->SetActive(true);
    inputItemParent->SetPosition({});
    inputItemParent->SetRotation(0);
    inputItemParent->SetScale(1);
}

void GetBGOrTileItemPanel::OnShow()
{
    // Visible buttons mean that the reveal has ended, so being shown again does not replay it.
    if (!isDecided && !Btn_Trans->IsActive())
        Start(IsScene() ? TurnIntoPicture() : PopUp());
}

// Edge-on, the one is exchanged for the other.
Routine GetBGOrTileItemPanel::TurnIntoPicture()
{
    // This is 1890 degrees, five full turns and a quarter. The photo starts at -1890 and turns to
    // 0, so it is edge-on as well at the exchange and ends facing the player, with the slight tilt
    // kept.
    constexpr float Turns = 5 * 360 + 90, Tilt = 3;
    co_await inputItemParent->RotateTo(Vec3(0, Turns, 0), 1).Ease(Ease::InQuart);
    inputItemParent->SetActive(false);
    BG_Parent->SetActive(true);
    effectBehindBg->SetActive(true);
    startEffect->SetActive(true);
    startEffect->After(1, [this] { startEffect->SetActive(false); });
    BG_Parent->SetRotation(Vec3(0, -Turns, Tilt));
    co_await BG_Parent->RotateTo(Vec3(0, 0, Tilt), 1).Ease(Ease::OutQuart);
    ShowButtons();
}

Routine GetBGOrTileItemPanel::PopUp()
{
    constexpr float Step = 0.15f;
    co_await inputItemParent->ScaleTo(1.1f, Step);
    co_await inputItemParent->ScaleTo(0.95f, Step).Ease(Ease::InQuad);
    co_await inputItemParent->ScaleTo(1, Step);
    effectBehindItem->SetActive(true);
    ShowButtons();
}

void GetBGOrTileItemPanel::ShowButtons()
{
    // Comes at the end of both reveals; active buttons are also what OnShow takes as the sign that
    // the reveal is over.
    Btn_Trans->SetActive(true);
    Btn_Trans->SetScale(0.4f);
    Btn_Trans->ScaleTo(1, 0.3f).Ease(Ease::OutBack);
}

void GetBGOrTileItemPanel::Use()
{
    constexpr float Punch = 0.2f;
    // Reads the old value and sets the flag in one step, so a second tap, or one on the other
    // button, does nothing.
    if (std::exchange(isDecided, true))
        return;
    if (IsScene()) {
        PlayerDataComponent& player = GameManager::PlayerData();
        player.SetBGImageIndex(totalItemDataCache.RefID);
        player.RemoveShowBGRedPoint(totalItemDataCache.RefID); // no tap in the album could
        // Has to come after the removal above: the sign on the map may go only when no other scene
        // is left in the list.
        if (player.IsClickChangeBGBtn() && BGModel::Instance().Data.ShowRedPointBGIds.empty())
            player.SetIsShowChangeImageRedPoint(false); // nothing else there is new
    } else {
        GameManager::PlayerData().SetTileImageIndex(totalItemDataCache.RefID);
    }
    SoundExtension::PlayAudio(SoundType::SFX_UseBG);
    auto* map = GameManager::UI().GetUIForm<MapTopPanelManager>();
    // Without an active map there is no goal, and Leave falls back to the form's own icon.
    Leave(map && map->IsActiveInTree() ? &map->LevelBtn() : nullptr, Punch);
}

void GetBGOrTileItemPanel::Collect()
{
    constexpr float Punch = 0.95f;
    if (std::exchange(isDecided, true))
        return;
    auto* map = GameManager::UI().GetUIForm<MapTopPanelManager>();
    // The map and its album button both have to be active, or the prize would fly to a place where
    // nothing is seen.
    SceneObject* album = map && map->IsActiveInTree() ? map->FindBelow("ChangeBG_Btn") : nullptr;
    Leave(album && album->IsActiveInTree() ? album : nullptr, Punch);
}

// Where there is no map, it goes into an album of its own.
void GetBGOrTileItemPanel::Leave(Placed* goal, float punch)
{
    ForgetDownload();
    effectBehindBg->SetActive(false);
    effectBehindItem->SetActive(false);
    blackBg->FadeTo(0.01f, 0.2f);
    ShrinkWords();
    // The icon is shown only when it is the goal itself; with a button on the map to fly to, it
    // stays hidden.
    Collect_Icon->SetActive(!goal);
    FlyInto(Thing(), goal ? *goal : *Collect_Icon, 0.4f, Ease::InQuad, punch);
}
