#pragma once

#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/DelayButton.h"

// Across the lava: the heap of coins, the player, and all others who made it. A tap takes the player's share. After a
// level it is opened with the way out.
class LavaDungeonRewardSet : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override { GetReward(); }

private:
    Routine Celebrate();
    Routine PopIn(Placed& what, float size = 1);
    void GetReward();

    Ref<SceneObject> title;
    Ref<SceneObject> youWin;
    Ref<DelayButton> bgButton;
    Ref<Text> coinText;
    Ref<LocalizedText> rewardDesText;
    Ref<Image> myHeadIcon;
    std::vector<Ref<Image>> headIcon;
    Ref<Puppet> goldMountainRigform;
    Ref<SceneObject> tapText;
    Action claimEvent;

    FIELDS(LavaDungeonRewardSet, CenterForm, title, youWin, bgButton, coinText, rewardDesText, myHeadIcon, headIcon,
           goldMountainRigform, tapText)
};
