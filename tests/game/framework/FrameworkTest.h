#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Delegate.h"
#include "engine/scene/Scene.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/Log.h"
#include "game/framework/PerGame.h"
#include "tests/LogWitness.h"

#include <gtest/gtest.h>

// A scene whose frames and clock the test moves by hand, and whatever the framework logs.
class FrameworkTest : public testing::Test {
protected:
    FrameworkTest() { clock.RunByHand(DateTime(2026, 3, 2, 10)); }

    void Frame(float seconds = 0.02f)
    {
        clock.BeginFrame(seconds);
        scene.Update();
        scene.EndFrame();
    }

    struct Framework {
        Framework() { Log::SetLogHelper(std::make_unique<DefaultLogHelper>()); }
        ~Framework()
        {
            GameFrameworkEntry::Shutdown();
            GameLife::End();
            Log::SetLogHelper(nullptr);
        }
    };

    LogWitness log;
    Clock clock;
    Framework framework; // outlives the services in the scene
    Scene scene;
};
