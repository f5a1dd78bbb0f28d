#pragma once

#include "engine/core/Clock.h"
#include "engine/scene/Scene.h"
#include "engine/tween/Tweens.h"

#include <gtest/gtest.h>

// A scene whose frames are a test's to count.
class FrameRunner : public testing::Test {
protected:
    void Frame(float seconds = 0.1f)
    {
        clock.BeginFrame(seconds);
        tweens.Update(clock.Delta(), clock.UnscaledDelta());
        scene.Update();
        scene.EndFrame();
    }

    void Run(float seconds, float frame = 0.1f)
    {
        for (float left = seconds; left > frame / 2; left -= frame)
            Frame(frame);
    }

    SceneObject& Add(std::string name) { return scene.Root().AddChild(std::move(name)); }

    Clock clock;
    Tweens tweens{8}; // so few that tests make it grow
    Scene scene;
};
