/*
 * Gives tests a scene and a clock, and steps both together: first the time moves, then the scene
 * updates and ends its frame.
 */
#pragma once

#include "engine/core/Clock.h"
#include "engine/scene/Scene.h"

#include <gtest/gtest.h>

// A scene whose frames are stepped by hand.
class SceneTest : public testing::Test {
protected:
    void Frame(float seconds = 0.1f)
    {
        clock.BeginFrame(seconds);
        scene.Update();
        scene.EndFrame();
    }

    SceneObject& Add(std::string name) { return scene.Root().AddChild(std::move(name)); }

    Clock clock;
    Scene scene;
};
