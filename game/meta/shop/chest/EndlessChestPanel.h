#pragma once

#include "game/meta/shop/chest/EndlessChestItem.h"
#include "game/rewards/ICoinFlyReceiver.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/TapToHurry.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ItemPromptBox.h"

// The treasure chain: the next six treasures on a winding way. With each that is taken the others move up, and its
// contents fly into the basket. Opened with the end of the week.
class EndlessChestPanel : public PopupMenuForm, public IItemFlyReceiver, public ICoinFlyReceiver {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnHide() override { hurry.End(); }
    void OnRelease() override;

    SceneObject* GetReceiverGameObject() const override { return RewardReceiver.Get(); }
    Vec3 GetItemTargetPos(const TotalItemData& type) const override { return RewardReceiver->WorldPosition(); }
    Vec3 CoinFlyTargetPos() const override { return RewardReceiver->WorldPosition(); }
    void OnFlyHit(const TotalItemData& type) override { RewardReceiver->Pop(); }
    void OnCoinFlyHit() override { RewardReceiver->Pop(); }
    void OnCoinFlyEnd() override {}

private:
    void FillChain();
    void Take(EndlessChestItem& chest);
    void Buy(EndlessChestItem& chest);
    void ShowTaken(EndlessChestItem& chest);
    void ShowRewards(EndlessChestItem& chest);
    void MoveUp();
    void SetClickStatus(bool isCanClick);
    void ShowItemPromptBox(const EndlessChestItem& chest);

    Ref<ClockBar> CountdownTimer;
    Ref<DelayButton> CloseBtn;
    std::vector<Ref<EndlessChestItem>> EndlessChestItems; // in their order on the way
    std::vector<Vec2> places;
    Ref<SceneObject> RewardReceiver;
    Ref<::ItemPromptBox> ItemPromptBox;
    Registration items;
    Registration coins;
    bool isMoving = false; // what was taken flies, and the others move up
    TapToHurry hurry;

    FIELDS(EndlessChestPanel, PopupMenuForm, CountdownTimer, CloseBtn, EndlessChestItems, RewardReceiver, ItemPromptBox)
};
