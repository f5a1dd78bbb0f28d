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
    void Draw();
    static void DrawUnit(const char* title, CustomKVAds_Mock& unit, const char* tag, Vec2& scrollPos);

    std::unique_ptr<RewardAds_CustomKV_Mock> rewardAd;
    std::unique_ptr<InterstitialAds_CustomKV_Mock> interstitialAd;
    Vec2 rewardLogScrollPos;
    Vec2 interstitialLogScrollPos;
    Registration drawing;

    FIELDS(KVMockTestRunner, Component)
};
