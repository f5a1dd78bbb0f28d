/*
 * Checks the arithmetic behind ad prices: reading them from text, comparing promised with paid,
 * choosing a price group, adding up revenue and averaging past samples. Few of these tests let a
 * frame pass; they feed numbers straight into static functions and read back the group, the
 * threshold or the reported events. Because those functions keep what they were told, the order of
 * the calls within a test matters.
 */
#include "game/ads/admob/AdmobUtils.h"
#include "game/ads/admob/CustomKVManager.h"
#include "game/ads/admob/FirebaseAdsJsonUtil.h"
#include "game/ads/chase/AdLoadPaidPriceDifference.h"
#include "game/ads/chase/IlarAdUnitRegistry.h"
#include "game/ads/cloudx/CloudXChaseAdUnitRegistry.h"
#include "game/ads/value/AdsTaichiRecordManager.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "tests/game/ads/AdsTest.h"

#include <cmath>

namespace {

TEST(AdPrice, is_read_in_the_writing_of_any_country)
{
    // Where both separators occur, the last one is the decimal point. A lone comma followed by
    // three digits groups thousands, so "5,123" is 5123, unless only a zero stands before it, as
    // in "0,123".
    const std::pair<const char*, std::optional<double>> texts[] = {
        {"1,234.56", 1234.56},  {"1.234,56", 1234.56},  {"1.234.567", 1234567},
        {"1,234,567", 1234567}, {"12,34", 12.34},       {"0,123", 0.123},
        {"5,123", 5123},        {"1,2345", 12345},      {"1,", 1},
        {"-0,5", -0.5},         {"2.5E-3", 0.0025},     {"US$ 0.0123", 0.0123},
        {"", std::nullopt},     {"soon", std::nullopt}, {"0.012340", 0.01234}};
    for (const auto& [text, price] : texts)
        EXPECT_EQ(AdmobUtils::TryParseAdRevenuePrice(text), price) << text;
}

TEST(AdPrice, that_was_paid_is_compared_with_the_one_promised)
{
    // A gap of exactly a tenth is still tolerated: 100000 on 1000000 passes, 100001 does not. For
    // 15 the tenth is 1.5, so 17 is reported and 16 is not.
    EXPECT_FALSE(AdLoadPaidPriceDifference::ShouldReport(1'000'000, 1'100'000));
    EXPECT_TRUE(AdLoadPaidPriceDifference::ShouldReport(1'000'000, 899'999));
    EXPECT_TRUE(AdLoadPaidPriceDifference::ShouldReport(15, 17));
    EXPECT_FALSE(AdLoadPaidPriceDifference::ShouldReport(15, 16));
    EXPECT_FALSE(AdLoadPaidPriceDifference::ShouldReport(0, 0));
    EXPECT_TRUE(AdLoadPaidPriceDifference::ShouldReport(0, 5));
    EXPECT_FALSE(AdLoadPaidPriceDifference::TryCreate(AdsType::Reward, "KV", 0.1, 5));
    // 0.0000125 dollars are 12.5 micros, and the half is rounded up to 13.
    EXPECT_EQ(AdLoadPaidPriceDifference::TryCreate(AdsType::Reward, "", 0.0000125, 5)->LoadPriceMicros, 13);
}

TEST_F(AdsTest, are_asked_for_a_little_above_what_the_last_one_brought)
{
    const auto value = [](int offset) {
        const KVGroup group = CustomKVManager::GetCustomKVGroup(false, offset, KvGroupSet::Default);
        return group ? group->Value : "";
    };
    EXPECT_EQ(value(0), "") << "nothing is known yet";
    CustomKVManager::LastEcpms().InterstitialAdsEcpm = 75;
    EXPECT_EQ(value(0), "INTGroup7");
    EXPECT_EQ(value(1), "INTGroup8");
    // Offsets count down the ladder from group 7, so 14 reaches the last group, 21, and 15 falls
    // off the end.
    EXPECT_EQ(value(14), "INTGroup21");
    EXPECT_EQ(value(15), "");
    CustomKVManager::LastEcpms().InterstitialAdsEcpm = 0.5f;
    EXPECT_EQ(value(0), "INTGroup21") << "below all floors";
    // The dearer of the two remembered prices decides: 250 wins although the other one is still
    // 0.5.
    CustomKVManager::LastEcpms().NativeInterstitialAdsEcpm = 250;
    EXPECT_EQ(value(0), "INTGroup1");
    EXPECT_EQ(CustomKVManager::LocateLoadEcpmIndex(true, 0.1, KvGroupSet::CloudX), 32);
}

TEST_F(AdsTest, add_up_to_steps_that_are_reported)
{
    // Three payments of 4000 micros make 0.012, which passes the first step but not the second.
    for (int i = 0; i < 3; ++i)
        AdsTaichiRecordManager::OnAdRevenuePaidEvent(4000, "USD", true);
    EXPECT_EQ(Count("Total_Ads_Revenue_001"), 1);
    EXPECT_EQ(Count("Total_Ads_Revenue_002"), 0);
    // Had the NaN been added, the sum would stay NaN and the 10 after it could reach no step.
    AdsTaichiRecordManager::OnCloudXAdRevenuePaidEvent(std::nan(""));
    AdsTaichiRecordManager::OnCloudXAdRevenuePaidEvent(10);
    EXPECT_EQ(Count("AdLTV_OneDay_Top50Percent"), 1);
    EXPECT_EQ(Count("AdLTV_OneDay_Top10Percent"), 1);
    // A record that cannot be read starts again from nothing, so 0.02 alone reports the second
    // step a second time.
    PlayerPrefsPro::SetString("RecordAdsDataKey", "{spilt");
    AdsTaichiRecordManager::OnCloudXAdRevenuePaidEvent(0.02);
    EXPECT_EQ(Count("Total_Ads_Revenue_002"), 2);
    log.Said();
}

TEST_F(AdsTest, have_places_for_each_price)
{
    EXPECT_EQ(FirebaseAdsJsonUtil::GetNewAdsId(true), "") << "switched off";
    FirebaseAdsJsonUtil::SetIsDebugger(true);
    const auto group = [](int64_t micros) {
        FirebaseAdsJsonUtil::RecordAdsPrice(micros, true, false);
        return FirebaseAdsJsonUtil::GetAdsKeyValue(true).second;
    };
    EXPECT_EQ(FirebaseAdsJsonUtil::GetAdsKeyValue(true).second, "RVGroup0") << "nothing is known yet";
    EXPECT_EQ(group(30000), "RVGroup1");
    EXPECT_EQ(group(29990), "RVGroup2");
    EXPECT_EQ(FirebaseAdsJsonUtil::GetAdsKeyValue(false).second, "");
    for (const bool isRV : {false, true}) {
        EXPECT_TRUE(IlarAdUnitRegistry::IsStage1MapValid(isRV));
        EXPECT_TRUE(CloudXChaseAdUnitRegistry::IsMapValid(isRV));
    }
}

TEST(AdsLongTermEcpm, keeps_the_newest_samples_whatever_their_number)
{
    AdsLongTermEcpm::WindowData window;
    window.EnsureCapacity(4);
    for (float sample : {1, 2, 3, 4, 5, 6})
        window.Add(sample);
    // The window holds 3 to 6 by now, and shrinking must keep the newest two, oldest first. Index
    // 0 then points at the 5, the next to be replaced, but growing to three gives the 7 a place of
    // its own.
    window.EnsureCapacity(2);
    EXPECT_EQ(window.Samples, (std::vector<float>{5, 6}));
    EXPECT_EQ(window.WriteIndex, 0);
    window.EnsureCapacity(3);
    window.Add(7);
    EXPECT_EQ(window.Samples, (std::vector<float>{5, 6, 7}));
}

TEST_F(AdsTest, are_of_high_value_when_they_beat_the_average_by_half)
{
    constexpr auto RV = AdEcpmCategory::RewardedVideo;
    for (int i = 0; i < 9; ++i)
        AdsLongTermEcpm::Record(RV, 40);
    EXPECT_EQ(AdsLongTermEcpm::GetAverageEcpmUsd(RV), -1) << "too few";
    EXPECT_EQ(AdsLongTermEcpm::GetHighValueThresholdEcpmUsd(RV), 30);
    // The tenth sample makes the average count: 40 and a half more is 60, instead of the fixed 30
    // used until then.
    AdsLongTermEcpm::Record(RV, 40);
    EXPECT_EQ(AdsLongTermEcpm::GetHighValueThresholdEcpmUsd(RV), 60);
    EXPECT_EQ(AdsLongTermEcpm::GetHighValueThresholdEcpmUsd(AdEcpmCategory::AppOpen), -1);
}

TEST_F(AdsTest, a_slip_in_a_remote_number_does_not_end_the_game)
{
    // This number does not fit into 32 bits: cut down it would be 0, and taken whole as a size it
    // would ask for billions of places.
    const Registration slip = RemoteConfig::Long.Answer(
        [](const std::string& key, long usual) { return key.starts_with("HighValue_Ecpm") ? 1L << 32 : usual; });
    AdsLongTermEcpm::Record(AdEcpmCategory::RewardedVideo, 40);
    EXPECT_EQ(AdsLongTermEcpm::GetSampleCount(AdEcpmCategory::RewardedVideo), 1);
    EXPECT_EQ(AdsLongTermEcpm::GetAverageEcpmUsd(AdEcpmCategory::RewardedVideo), -1) << "too few";
}

} // namespace
