/*
 * Lets ads come from networks other than AdMob, and drives single banners and ad units without the
 * manager. The first part goes through the manager, which the fixture starts at a level and plays
 * on. Units on their own advance only when they are updated by hand, so their tests call Update
 * inside the condition that Within polls, one FrameLength a time. They end with Teardown.
 */
#include "game/ads/AdsCommon.h"
#include "game/ads/BannerHeight.h"
#include "game/ads/admob/PlainAds_Admob.h"
#include "game/ads/admob/RefreshNativeBannerAds_Admob.h"
#include "game/ads/mix/MixBannerAds.h"
#include "game/ads/native/BannerNativeAds_Admob.h"
#include "game/ads/native/NativeAds_Admob.h"
#include "game/framework/RemoteConfig.h"
#include "tests/game/ads/AdsTest.h"

namespace {

TEST_F(AdsTest, come_from_other_networks_where_there_is_no_AdMob)
{
    AdsCommon::SetIsCanLocalUseYandex(true);
    Begin(7);
    EXPECT_FALSE(Within(60, RewardedAd::IsReady));
    LevelModel::Instance().Data.Level = 31;
    // At level 7 a minute brings no ad. The level is then written straight into the model, so the
    // request is made by hand before the same wait succeeds.
    GameManager::Ads().RequestAds();
    ASSERT_TRUE(Within(60, RewardedAd::IsReady));
    EXPECT_GT(GameManager::Ads().BannerAdsHeight(), 0);
    bool isEarned = false;
    RewardedAd::Ask(
        "Test", [&isEarned] { isEarned = true; }, nullptr);
    Play("wait 11; tap AdScreen/Close_Btn; wait 1");
    EXPECT_TRUE(isEarned);
    EXPECT_EQ(Count("Reward_Ads_Complete"), 1);
    EXPECT_TRUE(Within(60, [] { return GameManager::Ads().CheckInterstitialAdIsLoaded(); }));
    EXPECT_TRUE(Within(60, RewardedAd::IsReady));
}

TEST(MixStack, knows_the_networks_by_the_form_of_an_id)
{
    // The flag decides who owns two numbers joined by a hyphen. With it 12345678-12345678 is
    // Bigo's, without it the same id goes to MyTarget, as plain digits do.
    const MixStack all{"", true}, fewer{""};
    EXPECT_EQ(all.NetworkOf("146-R-M-1"), "Yandex");
    EXPECT_EQ(all.NetworkOf("1461234"), "MyTarget");
    EXPECT_EQ(all.NetworkOf("12345678-12345678"), "Bigo");
    EXPECT_EQ(fewer.NetworkOf("12345678-12345678"), "MyTarget");
}

TEST_F(AdsTest, in_the_banner_of_Yandex_alone_change_as_often_as_wanted)
{
    // Other keys get their usual value back, so only the refresh time becomes 10.
    const Registration often = RemoteConfig::Long.Answer(
        [](const std::string& key, long usual) { return key == "Yandex_Banner_Refresh_Time" ? 10 : usual; });
    auto isLoadedWithin = [this](MixBannerAds& banner, float seconds, bool isLoaded) {
        return Within(seconds, [&banner, isLoaded] {
            banner.Update(FrameLength, FrameLength);
            return banner.IsLoaded() == isLoaded;
        });
    };
    const auto ids = std::make_shared<const std::vector<std::string>>(std::vector<std::string>{"R-M-1", "R-M-2"});
    MixBannerAds mixed({"Mix"}), alone({.name = "Yandex", .isYandexAlone = true});
    const int height = BannerHeight::InCanvasUnits(50 * BannerAd::PixelsInPoint());
    for (MixBannerAds* banner : {&mixed, &alone}) {
        banner->LoadAd(ids);
        ASSERT_TRUE(isLoadedWithin(*banner, 5, true));
        // Twelve seconds outlast the refresh time of 10. The banner of Yandex alone must drop out
        // of the loaded state meanwhile; the mixed one must stay loaded for the whole wait, which
        // makes Within answer false.
        EXPECT_EQ(isLoadedWithin(*banner, 12, false), banner == &alone);
        EXPECT_EQ(banner->GetHeight(), height) << "also while the next one is not there yet";
        EXPECT_TRUE(isLoadedWithin(*banner, 5, true));
        banner->Teardown();
    }
}

// Those that no manager chooses at present keep loading by themselves all the same.
template <class Unit> class SpareUnit : public AdsTest {
protected:
    bool LoadsWithin(float seconds)
    {
        return Within(seconds, [this] {
            unit->Update(FrameLength, FrameLength);
            return unit->IsLoaded();
        });
    }
    AdUnitRef unit = std::make_shared<Unit>();
};
using SpareUnits = testing::Types<InterstitialAds_AdMob, RewardAds_Admob, RefreshBannerAds_Admob,
                                  RefreshNativeBannerAds_Admob, BannerNativeAds_Admob, BannerNativeHybridAds_Admob>;
TYPED_TEST_SUITE(SpareUnit, SpareUnits);

TYPED_TEST(SpareUnit, tries_the_next_id_after_a_failure)
{
    // The fault has to be set before LoadAd, so that it meets the request for "first". Three
    // seconds later the unit already stands at "second" but has not loaded it yet.
    AdServer::Get().FailNext(AdFault::NoFill);
    this->unit->LoadAd(std::make_shared<const std::vector<std::string>>(std::vector<std::string>{"first", "second"}));
    EXPECT_FALSE(this->LoadsWithin(3));
    EXPECT_EQ(this->unit->CurAdsId(), "second");
    EXPECT_TRUE(this->LoadsWithin(60));
    this->unit->Teardown();
    this->log.Said();
}

TEST_F(AdsTest, a_native_one_that_nobody_saw_for_an_hour_is_loaded_anew)
{
    const AdUnitRef unit = std::make_shared<Interstitial_NativeAds_AdMob>();
    const auto isLoaded = [&unit] {
        unit->Update(FrameLength, FrameLength);
        return unit->IsLoaded();
    };
    unit->LoadAd(std::make_shared<const std::vector<std::string>>(std::vector<std::string>{"only"}));
    ASSERT_TRUE(Within(60, isLoaded));
    // These 3601 frames of one second pass the hour without an Update of the unit, so IsLoaded
    // itself has to notice the age. Only the updates in isLoaded afterwards bring the new ad.
    for (int second = 0; second <= 3600; ++second)
        engine.Frame(1);
    EXPECT_FALSE(unit->IsLoaded()) << "its network shows it no more";
    EXPECT_TRUE(Within(60, isLoaded));
    unit->Teardown();
}

} // namespace
