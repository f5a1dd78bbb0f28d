#pragma once

#include "engine/motion/Puppet.h"

// Lets the figure of a button on the map move only now and then, so that a dozen of them neither fidget nor cost much.
// On weak devices they stand still.
class SkeletonGraphicControl : public Component {
protected:
    void WhenCreated() override;
    void WhenEnabled() override;
    void WhenDisabled() override { waiting.Kill(); }

private:
    void PlaySoon();

    static constexpr float RandomDelayTime = 10; // seconds at most

    bool IsForceAnimLoop = false; // it never rests
    Ref<Puppet> skeletonGraphic;
    std::string animName;
    Tween waiting;

    FIELDS(SkeletonGraphicControl, Component, IsForceAnimLoop)
};
