#pragma once

#include "engine/core/Delegate.h"
#include "engine/ui/HoleMask.h"

// A round opening in the dark that grows until the whole screen is seen, or closes round what matters.
class IrisRevealController : public Component {
public:
    float Progress() const { return progress; }
    void SetProgress(float newProgress); // 0: all dark; 1: all is seen
    Vec2 CenterUV() const { return centerUV; }
    void SetCenterUV(Vec2 center); // as parts of the screen, from the lower left
    SceneObject& ContentRoot() const { return *contentRoot; }
    Tween ProgressTo(float target, float seconds);

protected:
    void WhenEnabled() override;
    void WhenResized() override { Apply(); }

private:
    void Apply();

    float progress = 0;
    Vec2 centerUV{0.5f, 0.5f};
    float opens = 0; // in so many seconds, whenever it is shown; 0: others move it
    Ref<SceneObject> contentRoot;
    Ref<HoleMask> Iris;

    FIELDS(IrisRevealController, Component, progress, centerUV, opens, contentRoot, Iris)
};
