#pragma once

#include "game/rewards/panels/ChestRewardPanel.h"

class DelayButton;

// The gift at the end of the bar on the win panel. The box leaps from there to the middle and opens; an advertisement
// gives everything in it once more.
class GiftRewardPanel : public ChestRewardPanel {
public:
    void OnInit() override;
    Routine OnShow() override;
    Routine OnHide() override;

private:
    Routine BringBox();
    void OfferDouble();
    void InviteTap();
    void WatchAd();
    void Double();
    void NotShown();

    Ref<SceneObject> chestTweenEndTrans; // where it lands
    Ref<DelayButton> doubleRewardBtn;

    FIELDS(GiftRewardPanel, ChestRewardPanel, chestTweenEndTrans, doubleRewardBtn)
};
