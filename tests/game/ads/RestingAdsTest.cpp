/*
 * Counts the frames in which the ads' own work for a frame allocates memory. A test brings the ads
 * into a quiet state, lets time pass until loading has settled, and then measures 600 frames; only
 * without a network may a few of them allocate.
 */
#include "bench/Allocations.h"
#include "engine/device/Device.h"
#include "game/ads/AdChaseDebugOverride.h"
#include "game/ads/AdsComponent.h"
#include "tests/game/ads/AdsTest.h"

namespace {

// Makes a protected method reachable: the pointer taken through Facade still belongs to
// AdsComponent, so it can be called on the game's own ads, which are no Facade.
struct Facade : AdsComponent {
    using AdsComponent::EachFrame;
};

// How many of so many frames of the ads ask for memory.
int BusyFrames(Engine& engine, int frames)
{
    int busy = 0;
    for (int i = 0; i < frames; ++i) {
        engine.Frame(1 / 60.0f);
        // Read after the engine's frame, so that only EachFrame is measured. Several allocations
        // in one frame count once.
        const uint64_t before = AllocationsSoFar();
        (GameManager::Ads().*&Facade::EachFrame)();
        busy += AllocationsSoFar() != before;
    }
    return busy;
}

TEST_F(AdsTest, take_no_memory_before_their_time)
{
    Begin(2);
    Within(30, [] { return false; });
    EXPECT_EQ(BusyFrames(engine, 600), 0);
}

TEST_F(AdsTest, take_no_memory_while_they_rest)
{
    Begin(5);
    ASSERT_TRUE(Within(60, RewardedAd::IsReady));
    Within(60, [] { return false; });
    EXPECT_EQ(BusyFrames(engine, 600), 0);
}

TEST_F(AdsTest, take_no_memory_while_the_chase_rests)
{
    Device::Get().facts.memoryMegabytes = 6000;
    AdChaseDebugOverride::SetLocalMode(AdChaseDebugOverride::ForceOn);
    Begin(31);
    Within(300, [] { return false; });
    ASSERT_TRUE(RewardedAd::IsReady());
    ASSERT_TRUE(GameManager::Ads().CheckInterstitialAdIsLoaded());
    EXPECT_EQ(BusyFrames(engine, 600), 0);
}

TEST_F(AdsTest, take_hardly_any_memory_while_there_are_none)
{
    Begin(31);
    engine.device.facts.reachability = Reachability::None;
    Within(60, [] { return false; });
    EXPECT_LE(BusyFrames(engine, 600), 30) << "only to ask again";
    log.Said();
}

} // namespace
