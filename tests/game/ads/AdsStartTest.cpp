/*
 * Follows ads from the start of the game to the first one on offer: when the player is asked for
 * consent, which kinds begin at which level, and what happens when no network starts. NewPlayer
 * takes back the consent that AdsTest gives by default and decides by hand whether the moment is
 * quiet. Conditions such as the level, the line or the quiet are set first, and then frames pass
 * until the question or an ad appears, or long enough to show that it does not.
 */
#include "engine/render/Camera.h"
#include "game/ads/AdsCommon.h"
#include "game/ads/admob/AdsManager_Admob.h"
#include "services/ForeignScreen.h"
#include "tests/LeftOnDisk.h"
#include "tests/game/ads/AdsTest.h"

namespace {

struct NewPlayer : AdsTest {
    // The base class has stored an answer by now, and with it left there nobody would be asked.
    NewPlayer() { engine.preferences.Delete(Consent::PurposesKey); }
    bool IsAsked() { return engine.scene.Find("ConsentSheet") || engine.scene.Find("AdConsent"); }

    bool isQuiet = true;
    // Reads the flag each time it is asked, so a test can change its mind while the game runs.
    Registration moment = AdsManager_Admob::IsQuietMoment.Answer([this] { return isQuiet; });
};

TEST_F(NewPlayer, is_left_alone_until_the_third_level)
{
    Begin(2);
    EXPECT_FALSE(Within(60, [&] { return IsAsked() || RewardedAd::IsReady(); }));
    LevelModel::Instance().Data.Level = 3;
    // Levels are not watched by themselves in this test: the new one is followed by a fresh
    // request, as on a return to the map.
    GameManager::Ads().RequestAds(); // on the map
    EXPECT_TRUE(Within(10, [&] { return IsAsked(); }));
}

TEST_F(NewPlayer, is_asked_when_nothing_else_goes_on)
{
    isQuiet = false;
    Begin(3);
    EXPECT_FALSE(Within(60, [&] { return IsAsked(); }));
    // The line is cut before the moment turns quiet, so that the two conditions are never both met
    // until "online".
    Play("offline");
    isQuiet = true;
    EXPECT_FALSE(Within(1, [&] { return IsAsked(); }));
    Play("online");
    EXPECT_TRUE(Within(1, [&] { return IsAsked(); }));
}

TEST_F(NewPlayer, answers_nothing_by_a_tap_in_haste)
{
    Begin(3);
    ASSERT_TRUE(Within(20, [&] { return engine.scene.Find("Agree_Btn"); }));
    engine.Frame(FrameLength);
    // The button is pressed only a frame after it was found and let go a frame later. Such a tap
    // must not count as consent, while the one more than a second later does.
    const Vec2 finger = Camera::Main().WorldToScreen(engine.scene.Find("Agree_Btn")->WorldBounds().Center());
    engine.pointer.Press(finger);
    engine.Frame(FrameLength);
    engine.pointer.Release(finger);
    EXPECT_FALSE(Within(1, [&] { return !IsAsked(); }));
    Play("tap Agree_Btn; wait 1");
    EXPECT_FALSE(IsAsked());
}

TEST_F(NewPlayer, is_asked_and_gets_ads_as_soon_as_there_is_a_line)
{
    Play("offline");
    Begin(3);
    EXPECT_FALSE(Within(60, [&] { return IsAsked(); }));
    Play("online");
    ASSERT_TRUE(Within(5, [&] { return IsAsked(); }));
    Play("tap Agree_Btn");
    EXPECT_TRUE(Within(60, RewardedAd::IsReady));
}

TEST_F(NewPlayer, is_asked_though_the_line_was_lost_while_the_question_was_fetched)
{
    Begin(3);
    for (int frame = 0; frame < 1500; ++frame) { // a train between two tunnels
        // Only every fifth frame has a line, so whatever needs it for longer is broken off again
        // and again. Those failures must not use up the question.
        engine.device.facts.reachability = frame % 5 ? Reachability::None : Reachability::Mobile;
        engine.Frame(FrameLength);
    }
    Play("online");
    EXPECT_TRUE(Within(5, [&] { return IsAsked(); }));
    log.Said();
}

TEST_F(NewPlayer, may_refuse_and_gets_ads_that_know_nothing_of_anybody)
{
    Begin(3);
    ASSERT_TRUE(Within(20, [&] { return IsAsked(); }));
    Play("tap Decline_Btn; wait 1");
    // Read from the disk and not from the running game, so an answer that was only kept in memory
    // would fail here.
    EXPECT_EQ(LeftOnDisk(saves.path).GetText(Consent::PurposesKey), "0000000000") << "also if the game is killed";
    EXPECT_EQ(Count("GDPR_DENIED"), 1);
    EXPECT_TRUE(Within(60, RewardedAd::IsReady));
}

TEST_F(NewPlayer, has_no_ads_when_nobody_could_ask)
{
    const auto hasAny = [&] {
        // Set again on every check, that is, before every frame, so that each new attempt to start
        // meets the fault too.
        AdServer::Get().FailNext(AdFault::NotReady); // whoever starts
        return IsAsked() || RewardedAd::IsReady();
    };
    // Called once for its effect alone: the fault has to be in place before Begin makes the first
    // attempt.
    hasAny();
    Begin(3);
    EXPECT_FALSE(Within(60, hasAny));
    log.Said();
}

TEST_F(AdsTest, come_one_after_the_other_from_their_levels_on)
{
    Begin(30);
    EXPECT_TRUE(Within(30, [] { return GameManager::Ads().BannerAdsHeight() > 0; }));
    EXPECT_EQ(GameManager::Ads().BannerAdsHeight(), 200) << "50 points on a screen of 270";
    engine.window.Resize(540, 960);
    // 540 pixels over 270 points are two to a point, so the 50 points of the banner take 100. The
    // height must follow the window and not be kept from the start.
    EXPECT_EQ(GameManager::Ads().BannerAdsHeight(), 100) << "the phone was unfolded";
    EXPECT_TRUE(Within(30, RewardedAd::IsReady));
    // Level 30 brings the banner and the rewarded ad, but interstitials begin at 31.
    EXPECT_FALSE(Within(60, [] { return GameManager::Ads().CheckInterstitialAdIsLoaded(); }));
    LevelModel::Instance().Data.Level = 31;
    GameManager::Ads().RequestAds();
    EXPECT_TRUE(Within(60, [] { return GameManager::Ads().CheckInterstitialAdIsLoaded(); }));
}

TEST_F(AdsTest, of_a_network_that_never_starts_lie_over_no_button)
{
    AddContent("data/AdServer.json", R"({"answerSeconds": [0.4, 2], "faults": {"NotReady": 1}})");
    Begin(30);
    EXPECT_FALSE(Within(60, [this] {
        GameManager::Ads().ShowBanner(); // a screen that kept it away has gone
        const SceneObject* banner = engine.scene.Find("AdBanner");
        // A banner that is active while its height is 0 would be drawn where the layout has left
        // no room, over the buttons.
        return banner && banner->IsActiveInTree() && GameManager::Ads().BannerAdsHeight() == 0;
    }));
    log.Said();
}

TEST_F(AdsTest, greet_whoever_comes_back_to_the_game_but_not_from_an_ad)
{
    AdsCommon::SetIsLocalShowAppOpen(true);
    Begin(31);
    ASSERT_TRUE(Within(150, [] { return GameManager::Ads().CheckAppOpenAdIsLoaded(); }));
    const auto comeBack = [this] {
        engine.device.FocusChanged(false);
        engine.device.FocusChanged(true);
        Wait(1);
        return ForeignScreen::IsShown();
    };
    // A return from a purchase is no occasion for an ad. After three seconds without a new one,
    // the same return is greeted.
    GameManager::CurState = "BuyProduct";
    EXPECT_FALSE(comeBack());
    Wait(3);
    EXPECT_TRUE(comeBack());
    Play("wait 6; tap AdScreen/Close_Btn; wait 1");
    EXPECT_TRUE(Within(120, [] { return GameManager::Ads().CheckAppOpenAdIsLoaded(); }));
}

} // namespace
