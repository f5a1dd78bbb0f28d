/*
 * Draws one treasure of the chain and plays its changes of state. Init sets everything anew from
 * the layer, since the panel uses the same few items again and again, and the Play methods then
 * lead from locked to open to taken. The item decides nothing about taking or buying; it passes
 * clicks to the actions the panel gave it.
 */
#include "game/meta/shop/chest/EndlessChestItem.h"

#include "engine/ui/RowGroup.h"
#include "game/framework/GameManager.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/chest/EndlessChest.h"
#include "game/ui/FillList.h"
#include "game/ui/widgets/ItemPrefab.h"

COMPONENT(EndlessChestItem)

const EndlessTreasureDatas& EndlessChestItem::Data() const
{
    return DTEndlessTreasureData::Get().GetEndlessTreasureDatasById(layIndex);
}

void EndlessChestItem::Init(int layerIndex, bool isNext)
{
    layIndex = layerIndex;
    SetName(Format("{0}_{1}", layerIndex, Data().ActivityID));
    product = EndlessChest::ProductOf(layerIndex);
    const std::string price = IsFree() ? "Level.Free" : GameManager::Purchase().GetPrice(product);
    // If the store gives no price yet, the button simply says that this can be bought.
    PriceText->SetTerm(price.empty() ? "Shop.Buy" : price);
    OkObj->SetActive(false);
    // PlayTaken shrinks the button to nothing, so an item used again needs its full size back.
    RewardBtn->KillTweens();
    RewardBtn->SetScale(1);
    RewardBtn->SetActive(true);
    ShowContents();
    ShowWaiting(!isNext);
}

void EndlessChestItem::ShowContents()
{
    const bool hasChest = Data().IsHaveChest();
    ChestObj->SetActive(hasChest);
    HelpBtn->SetActive(hasChest);
    ItemRoot->SetActive(!hasChest);
    if (hasChest)
        return;
    const std::vector<ItemData> items = Data().RewardIdsDict();
    // Two things fit at full size; from three on they shrink to 0.7 and move closer together.
    const bool isCrowded = items.size() > 2;
    HorizontalLayoutGroup->SetScale(isCrowded ? 0.7f : 1);
    HorizontalLayoutGroup->SetSpacing(Vec2(isCrowded ? 6 : 24, 0));
    FillList(*HorizontalLayoutGroup, items,
             [](ItemPrefab& cell, const ItemData& item) { cell.Init(item.type.Type(), item.num); });
}

void EndlessChestItem::ShowWaiting(bool waits)
{
    HasGetRewardImageBg->SetActive(!waits);
    HasGetRewardImageBg->SetAlpha(1);
    Waiting->SetActive(waits);
    PriceText->SetMaterialPreset(waits ? MaterialPresetName::Btn_Purple : MaterialPresetName::Btn_Green);
    LockRigform->SetActive(waits);
    if (waits)
        LockRigform->SetClip("idle_lock", true);
}

void EndlessChestItem::PlayShake()
{
    LockRigform->PlayThenLoop("shake_lock", "idle_lock");
}

void EndlessChestItem::PlayTaken()
{
    SoundExtension::PlayAudio(SoundType::SFX_DecorationObjectFinished);
    // Button and tick take 0.2 and 0.1 seconds one after the other, which is the 0.3 that the
    // panel waits before the contents fly.
    RewardBtn->ScaleTo(0, 0.2f).Ease(Ease::InBack).OnComplete([this] {
        OkObj->SetScale(0);
        OkObj->SetActive(true);
        OkObj->ScaleTo(1, 0.1f).Ease(Ease::OutBack);
    });
}

void EndlessChestItem::PlayUnlock()
{
    constexpr float FadeTime = 0.6f;
    SoundExtension::PlayAudio(SoundType::SFX_goldenpass_presentlocked);
    ShowWaiting(false);
    // ShowWaiting has just set the card to full alpha and hidden the padlock. Both are changed
    // again afterwards, so that the card can fade in and the lock can be seen opening.
    HasGetRewardImageBg->SetAlpha(0);
    HasGetRewardImageBg->FadeTo(1, FadeTime);
    LockRigform->SetActive(true);
    LockRigform->SetClip("active_lock", false,
                         {.onComplete = WhileAlive(this, [this] { LockRigform->SetActive(false); })});
}
