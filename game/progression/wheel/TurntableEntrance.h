#pragma once

#include "game/framework/events/GameEvents.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the wheel: a small one that spins now and then. Below it stands that a spin is free, or when the next one
// will be.
class TurntableEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnRelease() override;
    void Refresh() override;
    void OnButtonClick() override;

private:
    void OnSpin(const TurntableAdsStateChangedEventArgs&) { Refresh(); }
    void AdIsReady(bool) { Refresh(); }
    void ShowSign(bool isShown);

    Ref<SceneObject> greenBanner;
    Ref<SceneObject> loadingBanner;
    Ref<SceneObject> bodyImg;
    Ref<SceneObject> warningSign;
    Tween sign;
    Tween idle;

    FIELDS(TurntableEntrance, EventEntrance, greenBanner, loadingBanner, bodyImg, warningSign)
};
