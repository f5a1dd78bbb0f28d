#pragma once

#include "game/framework/events/CommonEventArgs.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/ui/widgets/CountdownTimer.h"
#include "game/ui/widgets/DelayButton.h"

// On the map for a new player's first days: how long an end to popup ads is offered, and the button for it. The time
// may stand alone.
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
