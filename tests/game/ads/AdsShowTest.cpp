/*
 * Plays ads through from the request to the closing of their screen and checks what the player is
 * left with: the reward, the silence, the banner and the next ad. ShownAds collects the answers to
 * a rewarded request as text, while the interstitial tests count how often the player was let go.
 * FaultyAds repeats the rewarded path with one fault of the ad server at a time. In between,
 * Within and Wait move the game on, since loads and answers need frames to arrive.
 */
#include "tests/game/ads/AdsTest.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/ui/GameUIComponent.h"
#include "services/ForeignScreen.h"

namespace {

class ShownAds : public AdsTest {
protected:
    void Ask()
    {
        // Answers are appended and not overwritten, so one given twice would show as "earned
        // earned ".
        RewardedAd::Ask(
            "Test", [this] { answers += "earned "; }, [this] { answers += "not shown "; });
    }
    void Watch()
    {
        Ask();
        Play("wait 11; tap AdScreen/Close_Btn; wait 1");
    }
    std::string answers;
};

TEST_F(ShownAds, reward_whoever_watches_and_others_follow)
{
    Begin(5);
    ASSERT_TRUE(Within(60, RewardedAd::IsReady));
    bool isSilent = false;
    engine.device.Paused.Add([&](bool isPaused) { isSilent = isPaused; });
    Ask();
    Wait(1);
    const double before = engine.clock.Time();
    Play("wait 5; away; wait 5");
    // Ten seconds were spent in front of the ad, and the game's clock must not have moved by any
    // of them.
    EXPECT_EQ(engine.clock.Time(), before) << "the game stands still meanwhile";
    EXPECT_TRUE(isSilent) << "also for those who left it and came back";
    EXPECT_EQ(answers, "");
    Play("tap AdScreen/Close_Btn; wait 1");
    EXPECT_FALSE(isSilent);
    EXPECT_FALSE(GameManager::UI().IsShown("AdsCanvasPanel"));
    EXPECT_EQ(answers, "earned ");
    EXPECT_EQ(GameManager::PlayerData().TodayWatchRewardedAdTime(), 1);
    EXPECT_EQ(Count("Reward_Ads_Complete"), 1);
    EXPECT_TRUE(Within(180, RewardedAd::IsReady));
    Wait(3);
    EXPECT_EQ(*GameManager::CurState, "") << "the player is back for good";
}

// Whatever goes wrong, the next ad comes, and whoever asked hears of it once.
class FaultyAds : public ShownAds, public testing::WithParamInterface<AdFault> {};

TEST_P(FaultyAds, end_with_another_one_ready)
{
    // With these four it is enough that an ad becomes ready in spite of the fault, so nothing is
    // asked for.
    constexpr AdFault NeverThere[] = {AdFault::NoFill, AdFault::Silent, AdFault::Late, AdFault::RefusesShow};
    Begin(5);
    AdServer::Get().FailNext(GetParam());
    ASSERT_TRUE(Within(240, RewardedAd::IsReady));
    if (std::ranges::find(NeverThere, GetParam()) == std::end(NeverThere)) {
        Ask();
        // With these two there is no wait for a screen and no tap to close it. A show that fails
        // is still answered with the reward, one that throws is not.
        if (GetParam() != AdFault::ShowThrows && GetParam() != AdFault::ShowFails)
            Play("wait 11; tap AdScreen/Close_Btn");
        Wait(6);
        const char* answer = GetParam() == AdFault::ShowThrows ? "not shown " : "earned ";
        EXPECT_EQ(answers, answer);
        // Callbacks that come late get another 20 seconds, in which the answer must not be
        // repeated.
        Wait(20);
        EXPECT_EQ(answers, answer) << "also when more is heard of it";
        EXPECT_TRUE(Within(240, RewardedAd::IsReady));
    }
    log.Said();
}

INSTANTIATE_TEST_SUITE_P(Each, FaultyAds, testing::ValuesIn(AllOf<AdFault>()),
                         [](const auto& info) { return ToText(info.param); });

TEST_F(ShownAds, that_have_grown_old_make_room_for_others)
{
    Begin(5);
    ASSERT_TRUE(Within(60, RewardedAd::IsReady));
    // One single frame of more than an hour makes the ad old without loading a new one on the way.
    // It must stop being ready, and a fresh one has to follow within a minute.
    engine.Frame(3700);
    EXPECT_FALSE(Within(1, RewardedAd::IsReady));
    EXPECT_TRUE(Within(60, RewardedAd::IsReady));
}

TEST_F(ShownAds, that_pop_up_hold_nobody_up_and_end_with_the_first_purchase)
{
    int left = 0;
    const auto leave = [&left] { ++left; };
    Begin(31);
    GameManager::Ads().ShowInterstitialAd(leave);
    // Nothing is loaded yet, so the callback has to run inside the call itself, before any frame.
    EXPECT_EQ(left, 1) << "at once, without an ad";
    ASSERT_TRUE(Within(120, [] { return GameManager::Ads().CheckInterstitialAdIsLoaded(); }));
    Wait(300); // a second one is found
    GameManager::Ads().ShowInterstitialAd(leave);
    Play("wait 6; tap AdScreen/Close_Btn; wait 1");
    EXPECT_EQ(left, 2);
    EXPECT_EQ(GameManager::PlayerData().WatchInterstitialAdTime(), 1);
    EXPECT_TRUE(GameManager::PlayerData().ShowRemoveAdsMenuWhenBackToMap());
    // After an interstitial was seen, the next is held back for at least 170 seconds, although
    // another had time to load before, and must be on offer at most 120 later.
    EXPECT_FALSE(Within(170, [] { return GameManager::Ads().CheckInterstitialAdIsLoaded(); })) << "some peace first";
    EXPECT_TRUE(Within(120, [] { return GameManager::Ads().CheckInterstitialAdIsLoaded(); }));

    GameManager::Ads().SetIsRemovePopupAds(true);
    Wait(0.1f);
    EXPECT_EQ(GameManager::Ads().BannerAdsHeight(), 0);
    EXPECT_FALSE(engine.scene.Find("AdBanner"));
    EXPECT_FALSE(Within(120, [] { return GameManager::Ads().CheckInterstitialAdIsLoaded(); }));
    // Removing ads takes the banner and the interstitials away, but those the player asks for
    // stay.
    EXPECT_TRUE(Within(120, RewardedAd::IsReady));
}

// On a slow phone one takes its time to open.
TEST_F(ShownAds, that_pop_up_come_before_the_next_level_and_not_in_it)
{
    constexpr float SlowFrame = 0.15f;
    int left = 0;
    Begin(31);
    ASSERT_TRUE(Within(120, [] { return GameManager::Ads().CheckInterstitialAdIsLoaded(); }));
    ResourceManager::Lateness = 1;
    GameManager::Ads().ShowInterstitialAd([&left] { ++left; });
    // At most 20 frames of 0.15, three seconds, for a screen whose resources come late. The loop
    // stops at the first frame that shows it.
    for (int i = 0; i < 20 && !ForeignScreen::IsShown(); ++i)
        engine.Frame(SlowFrame);
    ASSERT_TRUE(ForeignScreen::IsShown());
    // The callback lets the game go on, so it has to wait until the ad is closed.
    EXPECT_EQ(left, 0);
    Play("wait 6; tap AdScreen/Close_Btn; wait 0.5");
    EXPECT_EQ(left, 1);
    // The cover is loaded late as well, so it is watched for two more seconds: one that opened
    // after the ad had gone would lie over the level.
    EXPECT_FALSE(Within(2, [] { return GameManager::UI().IsShown("AdsCanvasPanel"); })) << "nor its cover after it";
}

TEST_F(ShownAds, end_with_progress_that_was_played_without_them)
{
    Begin(40);
    ASSERT_TRUE(Within(60, [] { return GameManager::Ads().BannerAdsHeight() > 0; }));
    ASSERT_TRUE(engine.scene.Find("AdBanner"));
    // The purchase arrives only as a field of the saved progress, without a call to the ads, and
    // the banner on the screen must still go.
    ASSERT_TRUE(FirebaseServiceUtil::SyncServiceDataToLocal({{"AdsModel.IsRemoveAds", true}}));
    Wait(0.1f);
    EXPECT_FALSE(engine.scene.Find("AdBanner")) << "nothing makes room for it any more";
}

} // namespace
