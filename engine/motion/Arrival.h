#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

#include <vector>

// Lets its object pop in whenever it appears, growing while it fades in; or its children, one after the other. Goes on
// while the game's time stands still, and leaves everything as it was, however it ends.
class Arrival : public Component {
public:
    void Play();
    void Complete();
    bool IsPlaying() const { return !arriving.empty(); }

protected:
    void WhenEnabled() override { Play(); }
    void WhenDisabled() override { Complete(); }

private:
    struct Part {
        Ref<SceneObject> object;
        Vec3 scale; // at rest
        float alpha;
    };

    void Add(SceneObject& object, float start);

    float from = 0.6f; // the part of its size that it starts with
    float seconds = 0.35f;
    float fadeSeconds = 0.2f;
    float delay = 0;
    float apart = 0; // between two children; 0: the object itself arrives
    std::vector<Part> arriving;
    std::vector<Tween> motions;

    FIELDS(Arrival, Component, from, seconds, fadeSeconds, delay, apart)
};
