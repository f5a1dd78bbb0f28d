/*
 * Checks the chase for ads, which keeps several loaded ads ready and shows the best paid one,
 * against a simulated ad server. The first tests go through the running game and its rewarded ads.
 * Those of LoneChaseTest drive an adapter of their own, which moves only when Run updates it, and
 * the rest check the trace bus and the CloudX classes directly. Faults, reachability and age are
 * set by the test, and then time is run until the chase has reacted.
 */
#include "engine/device/Device.h"
#include "game/ads/AdChaseDebugOverride.h"
#include "game/ads/chase/AdSimulationTraceBus.h"
#include "game/ads/chase/AdUnitChaseAdapter_Admob.h"
#include "game/ads/chase/IlarAds.h"
#include "game/ads/cloudx/CloudXChaseAds.h"
#include "game/ads/cloudx/CloudXChaseCallbackDispatcher.h"
#include "game/framework/saves/UserGroup.h"
#include "services/ads/CloudX.h"
#include "tests/game/ads/AdsTest.h"

namespace {

// Ads that the chase looks for, on a device with room for all of its stages.
class AdChaseTest : public AdsTest {
protected:
    AdChaseTest()
    {
        Device::Get().facts.memoryMegabytes = 6000;
        AdChaseDebugOverride::SetLocalMode(AdChaseDebugOverride::ForceOn);
    }

    // True only if the reward was granted by the time the script has waited for the ad, closed it
    // and waited a second more.
    bool ShowsRewardedAd()
    {
        bool isEarned = false;
        RewardedAd::Ask(
            "Test", [&isEarned] { isEarned = true; }, nullptr);
        Play("wait 11; tap AdScreen/Close_Btn; wait 1");
        return isEarned;
    }
};

TEST_F(AdChaseTest, keeps_rewarded_ads_at_hand)
{
    Begin(7);
    for (int i = 0; i < 4; ++i) {
        // After each ad that is shown, the next must be ready within a minute.
        ASSERT_TRUE(Within(60, RewardedAd::IsReady)) << i;
        EXPECT_TRUE(ShowsRewardedAd()) << i;
    }
    // One event for each of the four ads shown.
    EXPECT_EQ(Count("AdChase_PoolSize_OnShow"), 4);
}

TEST_F(AdChaseTest, survives_every_fault_of_the_network)
{
    Begin(7);
    for (AdFault fault : AllOf<AdFault>()) {
        AdServer::Get().FailNext(fault);
        ASSERT_TRUE(Within(700, RewardedAd::IsReady)) << ToText(fault);
        // The answer is ignored here, since a faulty ad may well end without a reward. What counts
        // is that another ad becomes ready afterwards.
        Guarded("a faulty ad", [&] { ShowsRewardedAd(); });
    }
    bool isWell = false;
    for (int i = 0; i < 10 && !isWell; ++i) { // some of the faulty ones may still be waiting
        ASSERT_TRUE(Within(700, RewardedAd::IsReady));
        Guarded("a faulty ad", [&] { isWell = ShowsRewardedAd(); });
    }
    EXPECT_TRUE(isWell);
}

// --- One chase by itself

class LoneChaseTest : public AdChaseTest {
protected:
    LoneChaseTest()
    {
        AddContent("data/AdServer.json", R"({"eCPM": {"Interstitial": 7}})"); // without a pause between two of them
        Begin(7);
    }

    void Run(float seconds)
    {
        // The condition is never true, so Within runs for the full time, and each time it asks,
        // the chase is updated by one frame. Nothing else updates this chase.
        Within(seconds, [this] {
            chase.Update(FrameLength, FrameLength);
            return false;
        });
    }
    AdmobAdChaseCoordinator& Coordinator() { return chase.Chase(); }

    AdUnitChaseAdapter_Admob chase{false, [] { return AdChaseFallbackAnchor(); }};
};

TEST_F(LoneChaseTest, shows_the_dearest_ad_first)
{
    chase.LoadAd(nullptr);
    Run(60);
    const int ready = chase.ReadyCandidateCount();
    // With a single ad there would be nothing left to compare the price with.
    ASSERT_GT(ready, 1);
    // The price is read before the show, because showing takes the ad out of the pool. The next in
    // line may cost as much, but not more.
    const int64_t price = chase.GetPrice();
    EXPECT_GT(price, 0);
    ASSERT_TRUE(chase.Show(""));
    EXPECT_EQ(chase.ReadyCandidateCount(), ready - 1);
    EXPECT_LE(chase.GetReadyHeadPriceMicrosNoHistory(), price);
}

TEST_F(LoneChaseTest, replaces_ads_that_nobody_saw_for_an_hour)
{
    chase.LoadAd(nullptr);
    Run(60);
    ASSERT_TRUE(chase.IsLoaded());
    // An hour passes for the engine while the chase gets no update. It notices the age of its ads
    // only in the Run that follows, and has that minute to have one ready again.
    for (int minute = 0; minute < 60; ++minute)
        engine.Frame(60);
    Run(60);
    EXPECT_TRUE(chase.IsLoaded());
}

TEST_F(LoneChaseTest, takes_an_ad_that_came_too_late)
{
    chase.LoadAd(nullptr);
    // Goes in steps of a tenth of a second, so that the fault is set soon after the first ad has
    // come in, while other stages may still have to ask.
    for (int i = 0; i < 1000 && Coordinator().GetDiagnostics().PoolCount == 0; ++i)
        Run(0.1f);
    AdServer::Get().FailNext(AdFault::Late); // of whichever stage asks next
    Run(300);
    // The late ad must not stay behind as an orphan once it has arrived.
    EXPECT_EQ(Coordinator().GetDiagnostics().OrphanCount, 0);
    EXPECT_TRUE(chase.IsLoaded());
}

TEST_F(LoneChaseTest, tells_of_an_ad_that_comes_after_its_end)
{
    UserGroup::SetIsAdLoadShow(true);
    auto brief = std::make_unique<AdUnitChaseAdapter_Admob>(false, nullptr);
    brief->LoadAd(nullptr);
    // The request is still under way when the adapter is disposed of and freed. The answer must be
    // counted without touching the adapter.
    brief->Dispose();
    brief.reset();
    EXPECT_TRUE(Within(3, [this] { return Count("Ad_Late_Fill") == 1; }));
}

TEST_F(LoneChaseTest, begins_anew_when_nothing_is_left)
{
    Device::Get().facts.reachability = Reachability::None;
    chase.LoadAd(nullptr);
    Run(30);
    EXPECT_FALSE(chase.IsLoaded());
    Device::Get().facts.reachability = Reachability::Wifi;
    // LoadAd is not called again: the chase has to start over by itself once the network is back.
    Run(60);
    EXPECT_TRUE(chase.IsLoaded());
}

TEST(AdSimulationTraceBus, forgets_the_oldest_steps_when_it_is_full)
{
    // Two more than fit: steps 0 and 1 are pushed out, so 2 is the oldest left and TooMany - 1 the
    // newest.
    constexpr int TooMany = AdSimulationTraceBus::FixedCapacity + 2;
    AdSimulationTraceBus bus;
    for (int i = 0; i < TooMany; ++i)
        bus.Publish({.RequestId = i});
    bus.Dispose();
    // After Dispose a step is neither kept nor counted as dropped, but what was gathered before
    // can still be read.
    bus.Publish({.RequestId = TooMany});
    const auto snapshot = bus.TakeSnapshot();
    EXPECT_EQ(snapshot.Events.front().RequestId, 2);
    EXPECT_EQ(snapshot.Events.back().RequestId, TooMany - 1);
    EXPECT_EQ(snapshot.DroppedEventCount, 2);
}

// --- CloudX

TEST_F(AdsTest, CloudX_serves_one_request_for_a_place)
{
    struct Unit : CloudXChaseAds {
        Unit() : CloudXChaseAds(true) {}
    } first, second;
    UserGroup::SetIsAdLoadShow(true);
    auto& places = CloudXChaseCallbackDispatcher::Of(true);
    ASSERT_TRUE(places.TryBeginLoad("place", first));
    EXPECT_FALSE(places.TryBeginLoad("place", second));
    // Giving up a request does not free its place. The network may still answer, so the place
    // drains until then and refuses others.
    places.Abort("place", "timeout", 3);
    EXPECT_FALSE(places.TryBeginLoad("place", second));
    EXPECT_EQ(places.NoteObservedDraining("place"), 1);
    // The answer to the abandoned request counts as a late fill and frees the place for the second
    // unit.
    places.RouteLoadSuccess("place", 0.002);
    EXPECT_EQ(Count("Ad_Late_Fill"), 1);
    EXPECT_TRUE(places.TryBeginLoad("place", second));
}

TEST_F(AdsTest, of_CloudX_make_room_when_they_have_grown_old)
{
    constexpr int Cheapest = 31;
    Begin(7);
    ASSERT_TRUE(Within(20, [] { return CloudX::Get().IsStarted(); }));
    CloudXChaseAds unit(true);
    bool isOver = false;
    unit.OnTerminalFailure.Add([&isOver](IAdChaseAdUnit&) { isOver = true; });
    // Indexes begin at 0, so 31 is the last of 32 stages.
    unit.LoadAdWithWaterfall({.Index = Cheapest}, Cheapest + 1);
    ASSERT_TRUE(Within(5, [&unit] { return unit.IsLoaded(); }));
    // While the ad is fresh, an update must not end the unit.
    unit.Update(FrameLength, FrameLength);
    EXPECT_FALSE(isOver);
    // A single frame of 3700 seconds makes the ad more than an hour old. The unit reports its end
    // only in the next Update.
    engine.Frame(3700);
    unit.Update(FrameLength, FrameLength);
    EXPECT_TRUE(isOver) << "the chase begins anew only when nothing is left";
}

} // namespace
