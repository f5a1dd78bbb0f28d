#pragma once

#include "engine/scene/Component.h"

// Shakes its object in bursts: each so many cycles long, dying down, with a pause before the next.
class ObjectShaker : public Component {
public:
    void OnInit();  // takes where it stands as its resting place, and starts
    void OnReset(); // back to rest
    void Restart(); // the burst begins anew

    Vec3 positionShake; // how far, in the parent's units; 0 for not at all
    Vec3 angleShake;    // degrees
    float cycleTime = 0.2f;
    int cycleCount = 6;
    bool fixShake = false; // as strong at the end of a burst as at its start
    bool unscaleTime = false;
    bool bothDir = true; // a whole wave each cycle, else half of one
    float shakeBetweenTime = 0;
    bool loop = true;
    bool playOnAwake = false;

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    Routine ShakeBetweenTime(float time);
    void BeginBurst();
    void CountCycles();
    void Shake();
    void Rest();

    float currentTime = 0;
    int curCycle = 0;
    Vec3 curPositonShake;
    Vec3 curAngleShake;
    Vec3 startPosition;
    Vec3 startAngles;
    bool hasRest = false;
    bool deferredShake = false; // as soon as the object is shown

    FIELDS(ObjectShaker, Component, positionShake, angleShake, cycleTime, cycleCount, fixShake, unscaleTime, bothDir,
           shakeBetweenTime, loop, playOnAwake)
};
