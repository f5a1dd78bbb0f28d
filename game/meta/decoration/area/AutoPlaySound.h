#pragma once

#include "engine/scene/Component.h"

#include <string>

// A sound that a thing makes again and again: a crackling fire, a bubbling pot. Silent until it is resumed, so that
// only what is being looked at can be heard.
class AutoPlaySound : public Component {
public:
    void PlaySound(); // unless it is muted
    void MuteSound();
    void ResumeSound(); // is heard at once

protected:
    void EachFrame() override;
    void WhenDestroyed() override { MuteSound(); }

private:
    void Stop();

    float playSoundInterval = 1; // seconds
    std::string soundName;
    float volumn = 1;
    float accumulatedTime = 0;
    int audioIDCache = -1; // none
    bool isMute = true;

    FIELDS(AutoPlaySound, Component, playSoundInterval, soundName, volumn)
};
