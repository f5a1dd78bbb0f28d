#pragma once

#include "engine/motion/Puppet.h"
#include "game/guides/GuideMenu.h"

// A finger taps one control until somebody does as it does. After a few seconds a tap on the dark is enough.
class FingerGuideMenu : public GuideMenu {
public:
    void SetGuideImageVisibility(bool isVisible) { guideImage->SetActive(isVisible); }
    void SetAction(Action action) { recordAction = std::move(action); }
    void PointAt(Placed& control); // draws the finger over it

    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnReset() override;

    Ref<Puppet> finger;
    Action recordAction; // what a tap on the dark does, once

protected:
    void Follow(Vec3 way) override;

private:
    static constexpr float DelayTime = 3;

    Ref<DelayButton> bgButton;
    float delayTime = DelayTime;

    FIELDS(FingerGuideMenu, GuideMenu, finger, bgButton)
};
