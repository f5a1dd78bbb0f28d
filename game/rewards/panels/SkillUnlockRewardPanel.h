#pragma once

#include "game/rewards/panels/RewardPanel.h"

class DelayButton;
class LocalizedText;
struct Booster;

// A new booster, and what it does. Which one it is says the level that it unlocks in.
class SkillUnlockRewardPanel : public RewardPanel {
public:
    void OnInit() override;
    Routine OnShow() override;
    Routine OnHide() override;
    Button& ClickButton() const override; // not the darkness, so that nobody taps it away unread

private:
    void SetContentText();
    void FireFeatureUnlockEvent(const Booster& booster);

    Ref<LocalizedText> Content_Text;
    Ref<Group> Content_Graphic;
    Ref<DelayButton> Claim_Btn;

    FIELDS(SkillUnlockRewardPanel, RewardPanel, Content_Text, Content_Graphic, Claim_Btn)
};
