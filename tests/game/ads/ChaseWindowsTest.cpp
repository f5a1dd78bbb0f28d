/*
 * Tests which rungs of a price ladder the coordinator tries to fill above the ad it already has.
 * Climb sets the ladder and starts the chase, the test then tells the units by hand what they
 * loaded, and the window given to the newest unit is compared. A window is a pair of indices,
 * counted from the dearest rung, and its second one is no longer part of it. Time passes only
 * through Run, which also drives the coordinator.
 */
#include "game/ads/admob/CustomKVManager.h"
#include "game/ads/chase/AdmobAdChaseCoordinator.h"
#include "game/framework/RemoteConfig.h"
#include "tests/game/ads/AdsTest.h"

namespace {

// Loads nothing by itself: a test says what it finds.
class UnitByHand : public IAdChaseAdUnit, public IAdChaseImpressionSource {
public:
    KVGroup PresetGroup() const override { return std::nullopt; }
    KVGroup CurKVGroup() const override { return std::nullopt; }
    KvGroupSet GroupSet() const override { return KvGroupSet::iLar; }
    void LoadAd(const AdsIdList&) override {}
    void LoadAdWithWaterfall(const KVGroupInfo& topGroup, int floorIndex) override
    {
        // Nothing is loaded here; the window is kept for the test to compare, and (-1, -1) means
        // none was asked for.
        window = {topGroup.Index, floorIndex};
    }
    bool IsLoaded() override { return isLoad; }
    // An ad can be shown once, so showing it also makes the unit empty.
    bool Show(const std::string&) override { return std::exchange(isLoad, false); }
    double LastImpressionEcpmUsd() const override { return paid; }

    void Fill(double ecpm)
    {
        isLoad = true;
        // An eCPM is the price of a thousand impressions, so 2 becomes 0.002 for this one.
        OnLoadedWithRevenueInfo({.PriceUsd = ecpm / 1000, .HasAdValueString = true}, *this);
    }
    void Close(double ecpm)
    {
        // Set before the event, because whoever hears of the closing may ask for the last price at
        // once.
        paid = ecpm;
        OnClosedByCoordinator(*this);
    }
    double paid = 0;
    std::pair<int, int> window{-1, -1}; // its first rung, and the first one below it
};

class ChaseWindowsTest : public AdsTest {
protected:
    using Window = std::pair<int, int>;

    void Climb(const std::vector<float>& targets)
    {
        CustomKVManager::Ladder ladder;
        for (float target : targets)
            ladder.push_back({.TargetEcpm = target});
        // The ladder has to be there before the chase starts.
        CustomKVManager::SetGroups(false, KvGroupSet::iLar, ladder);
        chase.Start();
    }
    void Run(float seconds)
    {
        // The condition is used for its effect: it updates the chase before each frame and never
        // ends the wait early.
        Within(seconds, [this] {
            chase.Update(FrameLength, FrameLength);
            return false;
        });
    }
    UnitByHand& Last() { return *units.back(); }

    // Must stand before the chase, which takes the root from it. The list may move when it grows,
    // but the units are held by pointer, so references to them stay good.
    std::vector<std::shared_ptr<UnitByHand>> units{std::make_shared<UnitByHand>()}; // the first is the root
    AdChaseFallbackAnchor anchor;
    AdmobAdChaseCoordinator chase{{.root = units.front(),
                                   .makeStage1 = [this] { return units.emplace_back(std::make_shared<UnitByHand>()); },
                                   .readAnchor = [this] { return anchor; }}};
};

TEST_F(ChaseWindowsTest, lie_just_above_the_price_of_the_root)
{
    Climb({5, 4, 3, 2.5f, 1});
    Last().Fill(2);
    // The rungs 4, 3 and 2.5 lie above the root's 2, and index 4, the rung of 1, is the first left
    // out. The 5 is out of reach for now.
    EXPECT_EQ(Last().window, Window(1, 4));
}

TEST_F(ChaseWindowsTest, do_not_exist_above_the_dearest_root)
{
    Climb({5, 4, 3});
    Last().Fill(6);
    EXPECT_EQ(units.size(), 1u);
}

TEST_F(ChaseWindowsTest, are_tried_again_twice_with_a_pause)
{
    Climb({5, 4, 3, 2.5f, 1});
    Last().Fill(2);
    // The list holds the root and one unit per try. A new try comes between 8 and 11 seconds after
    // a failure with the same window, and after the third failure none follows.
    for (size_t tries = 2; tries < 4; ++tries) {
        Last().OnTerminalFailure(Last());
        Run(8);
        EXPECT_EQ(units.size(), tries);
        Run(3);
        EXPECT_EQ(units.size(), tries + 1);
        EXPECT_EQ(Last().window, Window(1, 4));
    }
    Last().OnTerminalFailure(Last());
    Run(60);
    EXPECT_EQ(units.size(), 4u);
}

TEST_F(ChaseWindowsTest, wait_while_an_ad_is_seen)
{
    Climb({5, 4, 3, 2.5f, 1});
    Last().Fill(2);
    UnitByHand& dear = Last();
    dear.Fill(4);
    ASSERT_TRUE(chase.TryShow(""));
    Run(30);
    // While the ad is on the screen no unit is made. Its closing makes one at once, again measured
    // from the root's 2.
    EXPECT_EQ(units.size(), 2u);
    dear.Close(4);
    EXPECT_EQ(units.size(), 3u);
    EXPECT_EQ(Last().window, Window(1, 4));
}

TEST_F(ChaseWindowsTest, start_from_a_price_that_others_have_seen_when_the_root_finds_none)
{
    Climb({5, 4, 3, 2.5f, 1});
    Last().OnTerminalFailure(Last());
    Run(2);
    EXPECT_EQ(units.size(), 1u);
    // 2500 micros an impression are an eCPM of 2.5, so the window takes 5, 4 and 3 and stops
    // before the rung of 2.5.
    anchor = {2500, AdChaseFallbackAnchorSource::NativeRewardLoadEstimate};
    Run(2);
    EXPECT_EQ(Last().window, Window(0, 3));
}

TEST_F(ChaseWindowsTest, reach_from_what_the_last_ad_was_paid_down_to_the_root)
{
    // Switches this one setting on and leaves the others as they are, for as long as the
    // registration lives.
    const Registration policy = RemoteConfig::PersistedBool.Answer(
        [](const std::string& key, bool usual) { return usual || key == "AdChase_ConsumptionDrivenRefresh_Enable"; });
    Climb({8, 7, 6, 5, 4, 3, 2.5f, 1.5f});
    Last().Fill(2);
    UnitByHand& dear = Last();
    dear.Fill(6);
    ASSERT_TRUE(chase.TryShow(""));
    Run(11);
    dear.Close(6);
    // The window starts two rungs above the 6 that was paid, at 8, and runs down to 3.
    EXPECT_EQ(Last().window, Window(0, 6));
}

} // namespace
