#pragma once

#include "game/rewards/panels/RewardPanel.h"

class DelayButton;
class Puppet;
class Text;

// The coin chest of a level has all its keys: it opens, and its coins may be had twice for an advertisement. The level
// lends its own chest for that:
//
//     RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::WellDoneChestRewardPanel, {{TotalItemData::Coin,
//     50}},
//         {.onGetRewardComplete = …,
//          .onCreatePanelSuccess = WhileAlive(this, [this] { WellDoneChestRewardPanel::Lend(*BoxRigform, 50); })});
class WellDoneChestRewardPanel : public RewardPanel {
public:
    static void Lend(Puppet& chest, int coins); // it stays here, and fades when it is empty

    RewardArea* CustomRewardArea() const override { return chestRewardArea.Get(); }
    void OnInit() override;
    Routine OnShow() override;
    Routine OnHide() override;
    Button& ClickButton() const override;

protected:
    void WhenCreated() override;

private:
    void ShowButtons();
    void WatchAd();
    void Double();

    Ref<RewardArea> chestRewardArea;
    Ref<DelayButton> AdsBtn;
    Ref<DelayButton> ClaimBtn;
    Ref<SceneObject> rigformRoot;
    Ref<Text> doubleCoinText;
    Ref<Puppet> lent;
    int CoinNum = 0; // in it
    bool isDoubled = false;
    Vec2 belowAd; // where the way on stands when there is an offer

    FIELDS(WellDoneChestRewardPanel, RewardPanel, chestRewardArea, AdsBtn, ClaimBtn, rigformRoot, doubleCoinText)
};
