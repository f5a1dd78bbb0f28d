#pragma once

#include "engine/core/Registration.h"
#include "engine/scene/SceneObject.h"
#include "game/tools/ads/CustomKVAds_Mock.h"

// A panel to try out ads by price without a network: load, show, let them pay or fail, and read what happened.
class KVMockTestRunner : public Component {
public:
    static void Toggle(); // opens it, or closes the one that is open

protected:
    void WhenCreated() override;
    void WhenDestroyed() override;
    void EachFrame() override;

private:
    // How far somebody has read the events of a unit.
    struct Reading {
        Vec2 scrollPos;
        size_t shown = 0;
    };

    void Draw();
    static void DrawUnit(const char* title, CustomKVAds_Mock& unit, const char* tag, Reading& reading);

    std::unique_ptr<RewardAds_CustomKV_Mock> rewardAd;
    std::unique_ptr<InterstitialAds_CustomKV_Mock> interstitialAd;
    Reading rewardLog;
    Reading interstitialLog;
    Registration drawing;
    Registration withoutDebugger; // its small window would lie on the buttons

    FIELDS(KVMockTestRunner, Component)
};
