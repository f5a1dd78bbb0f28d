#pragma once

#include "engine/motion/Puppet.h"
#include "game/data/items/ItemData.h"
#include "game/rewards/flying/FlyReward.h"
#include "game/ui/CenterForm.h"

#include <vector>

class CoinFlyReward;
class Group;
class LocalizedText;
class Particles;

// One of three presents, each day. What is in it is the player's the moment that a box is chosen; an advertisement
// gives the same once more.
class DaliyGiftPanel : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override; // who has chosen takes it along
    void OnRelease() override;

    static ItemData Draw(float chance); // 0 to 1

private:
    void PrepareBoxes();
    void Choose(size_t index);
    Routine Open();
    void ShowReward();
    FlyReward& Shown() const;
    void Collect();
    void RefreshBtn(bool isReady);
    void WatchAd();
    void Double();

    Ref<DelayButton> Collect_Btn;
    Ref<DelayButton> Double_Btn;
    std::vector<Ref<Puppet>> Gifts;
    std::vector<Ref<DelayButton>> Gift_Btns; // the same objects
    Ref<SceneObject> Panel1_Actives;         // before the choice
    Ref<SceneObject> Panel2_Actives;         // after it
    Ref<FlyReward> Reward_Obj;
    Ref<CoinFlyReward> Reward_Coin_Obj;
    Ref<LocalizedText> Tittle_Text;
    Ref<::Group> Reward_CanvasGroup;
    Ref<::Group> Gift_Group;
    Ref<Particles> OpenChest_Effect;

    std::vector<Vec3> giftLocalPositions;
    ItemData recordItemRewardData; // none: nothing is chosen yet
    size_t chosen = 0;             // which box it is in
    bool isOpen = false;           // that one is
    bool isWatchAds = false;       // the advertisement was asked for
    bool isCollecting = false;

    FIELDS(DaliyGiftPanel, CenterForm, Collect_Btn, Double_Btn, Gifts, Panel1_Actives, Panel2_Actives, Reward_Obj,
           Reward_Coin_Obj, Tittle_Text, Reward_CanvasGroup, Gift_Group, OpenChest_Effect)
};
