#pragma once

#include "engine/motion/Puppet.h"

// Plays an intro when its puppet is shown, and then what the puppet does all the time.
class RigformAutoChain : public Component {
public:
    void Replay();

    std::string startAnimName;
    float startDelay = 0; // real seconds for which the intro stands at its first frame
    std::string loopAnimName;
    bool loopIdle = true;
    float mixDuration = 0.2f;
    bool replayOnEnable = true; // else only the first time

protected:
    void WhenCreated() override { skeletonGraphic = Get<Puppet>(); }
    void WhenEnabled() override;
    void EachFrame() override;

private:
    Ref<Puppet> skeletonGraphic;
    float currentDelayTimer = 0;
    bool isDelaying = false;
    bool hasPlayedOnce = false;

    FIELDS(RigformAutoChain, Component, startAnimName, startDelay, loopAnimName, loopIdle, mixDuration, replayOnEnable)
};
