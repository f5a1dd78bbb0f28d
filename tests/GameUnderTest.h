#pragma once

#include "engine/core/PassingFolder.h"
#include "engine/core/Random.h"
#include "engine/platform/Engine.h"
#include "engine/platform/Script.h"
#include "game/Game.h"
#include "game/ads/AdsComponent.h"
#include "game/data/OpeningStory.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/framework/GameManager.h"
#include "game/resources/ResourceManager.h"
#include "tests/LogWitness.h"
#include "tests/game/PrintedItems.h"

#include <filesystem>
#include <fstream>
#include <functional>
#include <gtest/gtest.h>
#include <thread>

// The whole game without a display, from its built content: frames and calendar in our hands, a new player each time.
// It begins on the map, without the opening story. A short rewarded ad is always at hand, and no others come, unless a
// test wants the ads as players have them. Chance is the same each time; GTEST_RANDOM_SEED=5 ./check tries another.
class GameUnderTest : public testing::Test {
public:
    static EngineOptions OptionsFor(const std::string& saves)
    {
        EngineOptions options;
        options.window = {.width = 270, .height = 480, .isOffscreen = true};
        options.dataFolder = saves;
        options.isByHand = true;
        return options;
    }

protected:
    explicit GameUnderTest(bool hasAdsAtHand = true)
    {
        if (hasAdsAtHand)
            GameManager::Ads().KeepAtHand();
        log.Said(); // a new player's start is no news
    }
    ~GameUnderTest() override { ResourceManager::Lateness = 0; } // the next test has a fast phone again

    void Wait(float seconds)
    {
        for (float end = seconds; end > 0; end -= FrameLength)
            engine.Frame(FrameLength);
    }

    // False when it has not come true within ten seconds, neither the game's nor real ones: pictures load in those.
    bool WaitUntil(const std::function<bool()>& isTrue)
    {
        using namespace std::chrono;
        const auto end = steady_clock::now() + seconds(10);
        for (float waited = 0; !isTrue() && (waited < 10 || steady_clock::now() < end); waited += FrameLength) {
            engine.Frame(FrameLength);
            std::this_thread::sleep_for(milliseconds(1));
        }
        return isTrue();
    }

    // Steps of a script: Play("tap Close_Btn; gone LoadingMenu")
    void Play(std::string_view steps) { Script(steps).Play(engine); }

    // Nothing speaks up there by itself, nor leads the player anywhere.
    static void KeepMapQuiet()
    {
        PlayerBehaviorModel::Instance().RecordHelpFirstGuide();
        LegacyRegistrar::SparesPopups = true;
    }

    // Content of the test's own.
    void AddLayout(const std::string& name, std::string_view text) { AddContent("layouts/" + name + ".xml", text); }
    void AddContent(const std::string& path, std::string_view text)
    {
        const std::filesystem::path folder = engine.options.dataFolder + "/own";
        std::filesystem::create_directories((folder / path).parent_path());
        std::ofstream(folder / path) << text;
        engine.assets.MountInFront(folder);
    }

    static constexpr float FrameLength = 1.0f / 60;
    struct Chance {
        Chance() { Random::Repeat(static_cast<uint64_t>(GTEST_FLAG_GET(random_seed))); }
    } chance;
    LogWitness log;
    const PassingFolder saves;
    Engine engine{OptionsFor(saves.path)};
    Game game;
    const Registration withoutStory = OpeningStory::IsOn.Answer([] { return false; });
};
