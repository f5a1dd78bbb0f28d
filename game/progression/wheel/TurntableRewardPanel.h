#pragma once

#include "engine/motion/Puppet.h"
#include "game/rewards/panels/RewardPanel.h"

class DelayButton;

// The stage for what the wheel has brought. The great prize comes out of a chest, and an ad doubles whatever it is.
class TurntableRewardPanel : public RewardPanel {
public:
    void OnInit() override;
    Routine OnShow() override;
    Routine OnHide() override;
    Button& ClickButton() const override;

private:
    bool IsJackpot() const { return Area().RewardCount() > 1; }
    Routine OpenChest();
    bool CanBeDoubled() const;
    void OfferButtons();
    void HideButtons();
    void AskForAd();
    void Double();
    void ShowEffect(); // flowers fly from behind what was won twice
    void SetInteractable(bool interactable);

    Ref<SceneObject> title;
    Ref<DelayButton> claimButton;
    Ref<DelayButton> adsButton;
    Ref<Puppet> rigform;
    Ref<Particles> chestOpenEffect;

    FIELDS(TurntableRewardPanel, RewardPanel, title, claimButton, adsButton, rigform, chestOpenEffect)
};
