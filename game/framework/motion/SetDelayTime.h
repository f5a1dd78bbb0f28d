#pragma once

#include "engine/scene/Component.h"
#include "game/framework/motion/DelayObject.h"

// Shows objects below it one after another, once or round and round: effects that follow each other.
//
//     <SetDelayTime delays="spark 0.5, glow 1, spark2 1.5 loop"/>
class SetDelayTime : public Component {
public:
    std::vector<DelayObject> delayObj;
    bool isLoop = false; // each hides the one after it, and after the last the count begins anew

protected:
    void WhenCreated() override;
    void WhenEnabled() override;
    void EachFrame() override;

private:
    std::vector<std::string> delays;
    float t = 0;

    FIELDS(SetDelayTime, Component, delays, isLoop)
};
