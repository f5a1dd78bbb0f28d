#pragma once

#include "engine/core/Delegate.h"
#include "engine/motion/PuppetClip.h"
#include "engine/scene/Component.h"

// Plays an authored clip on the objects below it: a part of the clip is the object of the same name. The same clips as
// for puppets, with events to hang code on.
class Timeline : public Component {
public:
    Event<const std::string&> Reached; // a named event of the clip
    Event<> Finished;
    void Play();
    void Stop();
    void SetTime(float seconds); // shows on Evaluate or while playing
    void Evaluate();
    float Time() const { return time; }
    float Length() const;
    bool IsPlaying() const { return isPlaying; }

protected:
    void WhenCreated() override;
    void EachFrame() override;

private:
    std::shared_ptr<const PuppetRig> rig;
    std::string rigName;
    std::string clip;
    bool playsAtOnce = false;
    bool loops = false;
    bool isUnscaled = false;
    bool isPlaying = false;
    float time = 0;
    std::vector<Ref<SceneObject>> targets;
    FIELDS(Timeline, Component, rigName, clip, playsAtOnce, loops, isUnscaled)
};
