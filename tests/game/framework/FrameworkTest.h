#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Delegate.h"
#include "engine/scene/Scene.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/Log.h"
#include "tests/LogWitness.h"

#include <gtest/gtest.h>

// A scene whose frames and clock the test moves by hand, and whatever the framework logs.
class FrameworkTest : public testing::Test {
protected:
    FrameworkTest()
    {
        clock.RunByHand(DateTime(2026, 3, 2, 10));
        Log::SetLogHelper(std::make_unique<DefaultLogHelper>());
    }
    ~FrameworkTest() override
    {
        scene.Clear(); // services let go of their modules first
        GameFrameworkEntry::Shutdown();
        Log::SetLogHelper(nullptr);
    }

    void Frame(float seconds = 0.02f)
    {
        clock.BeginFrame(seconds);
        scene.Update();
        scene.EndFrame();
    }

    LogWitness log;
    Clock clock;
    Scene scene;
};
