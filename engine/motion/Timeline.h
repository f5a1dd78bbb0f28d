#pragma once

#include "engine/core/Delegate.h"
#include "engine/motion/PuppetClip.h"
#include "engine/scene/Component.h"

// Something of its own that happens along a timeline, as a component on or below it.
class TimelineTrack : public Component {
public:
    virtual void Show(float time) = 0; // called for each moment that is shown, in order while it plays
    virtual void Pause() {}            // it was stopped or has ended

    FIELDS(TimelineTrack, Component)
};

// Plays an authored clip on the objects below it: a part of the clip is the object of the same name, moved from where
// it stood before. The same clips as for puppets, with events to hang code on.
class Timeline : public Component {
public:
    Event<const std::string&> Reached; // a named event of the clip
    Event<> Finished;                  // at each end of a loop, too
    void Play();
    void Stop();                 // where it is
    void SetTime(float seconds); // shows on Evaluate or while playing
    void Evaluate();
    float Time() const { return time; }
    float Length() const { return clip ? clip->length : 0; }
    bool IsPlaying() const { return isPlaying; }
    void SetClip(std::string_view rigName, std::string_view clipName);
    void SetClip(std::shared_ptr<const PuppetRig> newRig, std::string_view clipName);

protected:
    void WhenCreated() override;
    void WhenEnabled() override;
    void EachFrame() override;

private:
    struct Target {
        Ref<SceneObject> object;
        Vec2 position;
        Vec3 rotation;
        Vec3 scale;
        Color color;
        const std::string* sprite = nullptr;
    };

    void FindTargets();
    void Show(Target& target, const PartPose& pose);
    void PassEvents(float from, float to);
    template <class Action> void ForEachTrack(Action action);

    std::shared_ptr<const PuppetRig> rig;
    const PuppetClip* clip = nullptr;
    std::vector<Target> targets;
    std::vector<PartPose> pose;
    std::string rigName;
    std::string clipName;
    bool playsAtOnce = false;
    bool loops = false;
    bool isUnscaled = false;
    bool isPlaying = false;
    float time = 0;
    float told = -1; // up to where events were reported

    FIELDS(Timeline, Component, rigName, clipName, playsAtOnce, loops, isUnscaled)
};
