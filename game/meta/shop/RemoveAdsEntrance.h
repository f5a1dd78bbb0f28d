#pragma once

#include "game/framework/events/CommonEventArgs.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/ui/widgets/CountdownTimer.h"
#include "game/ui/widgets/DelayButton.h"

// On the map in a new player's first days, from level 11 on: the button that ends popup ads, and how long it is
// offered.
class RemoveAdsEntrance : public MapEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override { Refresh(); }
    void SetInteractable(bool interactable) override { RemoveAds_btn->SetInteractable(interactable); }

private:
    void Refresh();
    void ShowButton();
    void Buy();
    void OnCommonEvent(const CommonEventArgs& e);

    Ref<::CountdownTimer> CountdownTimer;
    Ref<DelayButton> RemoveAds_btn;

    FIELDS(RemoveAdsEntrance, MapEntrance, CountdownTimer, RemoveAds_btn)
};
