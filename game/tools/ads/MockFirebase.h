#pragma once

#include "engine/core/Registration.h"
#include "game/framework/PerGame.h"
#include "game/tools/ads/MockFirebaseManager.h"

#include <optional>

// Puts the made-up outside world in the place of the real one, and takes it away again.
struct MockFirebase {
    static MockFirebaseManager& Instance() { return *instance; }
    static void InjectIntoGameManager();
    static void Cleanup(); // the real one is back
    static void SetRemoteConfig(const std::string& key, const std::any& value)
    {
        Instance().SetRemoteConfig(key, value);
    }
    static void Reset() { Instance().Reset(); }
    static void SetKVDefaults(); // what ads by price need

private:
    static inline PerGame<MockFirebaseManager> instance;
    static inline PerGame<Registration> injected;
};

// Lets ads come although the player has paid for a game without them.
struct MockGameManagerPlayerData {
    static void InjectIntoGameManager();
    static void Cleanup();

private:
    static inline PerGame<std::optional<bool>> originalIsRemoveAds;
};

// The switches that ads by price depend on.
struct MockAdsCommon {
    static void SetupForKVTest();
    static void VerifyState(); // warns where a test would prove nothing
    static void Reset();
};
