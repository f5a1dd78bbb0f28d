#pragma once

#include "game/ads/RewardedAd.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/data/models/LevelModel.h"
#include "game/framework/events/EventComponent.h"
#include "services/ads/AdServer.h"
#include "services/consent/Consent.h"
#include "tests/GameUnderTest.h"

#include <algorithm>

// Ads as players have them. The player has answered the question for consent already.
class AdsTest : public GameUnderTest {
protected:
    AdsTest() : GameUnderTest(false) { engine.preferences.Set(Consent::PurposesKey, "1111111111"); }

    void Begin(int level)
    {
        LevelModel::Instance().Data.Level = level;
        GameManager::Firebase().InitFirebaseApp();
        GameManager::Ads().Init();
    }

    // False when it has not come true after so many seconds of the game.
    bool Within(float seconds, const std::function<bool()>& isTrue)
    {
        for (float left = seconds; left > 0 && !isTrue(); left -= FrameLength)
            engine.Frame(FrameLength);
        return isTrue();
    }

    long Count(const std::string& event) const { return std::ranges::count(events, event); }

    std::vector<std::string> events; // of the analytics
    Registration listening = Analytics::Recorder.Answer(
        [this](const std::string& event, const Analytics::Parameters&) { events.push_back(event); });
};
