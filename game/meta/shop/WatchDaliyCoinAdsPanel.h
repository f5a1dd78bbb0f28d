#pragma once

#include "engine/text/Text.h"
#include "game/framework/events/GameEvents.h"
#include "game/ui/PopupMenuForm.h"

// Offers coins for a film, a few times a day. Whoever ticks the box is not asked again.
class WatchDaliyCoinAdsPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void ShowLeft();
    void Choose(bool isChosen);
    void Watch();
    void RewardAdEarned(const RewardAdEarnedRewardEventArgs& e);

    Ref<DelayButton> Ads_Btn;
    Ref<DelayButton> Choose_Btn;
    Ref<SceneObject> Choose_Obj;
    Ref<Text> WatchAdsCount_Text;
    bool isChoose = false;

    FIELDS(WatchDaliyCoinAdsPanel, PopupMenuForm, Ads_Btn, Choose_Btn, Choose_Obj, WatchAdsCount_Text)
};
