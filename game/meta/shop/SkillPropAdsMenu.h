#pragma once

#include "game/ui/PopupMenuForm.h"

// Before another try at a level: one more slot in the rack, for a video.
class SkillPropAdsMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void WatchAd();
    void Earned();

    Ref<DelayButton> Ads_Btn;

    FIELDS(SkillPropAdsMenu, PopupMenuForm, Ads_Btn)
};
