/*
 * Lets a player meet ads for sixty rounds while the ad server answers with many kinds of fault,
 * once for each AdStack in the list at the end. The constructor puts the faults, the memory and
 * the choice of stack in place before Begin starts the ads. A round waits, asks for a rewarded ad
 * when one is ready and then for an interstitial, and SitThrough closes whatever screen comes up.
 * The counters must balance after every round.
 */
#include "engine/device/Device.h"
#include "game/ads/AdChaseDebugOverride.h"
#include "game/ads/AdsCommon.h"
#include "game/framework/RemoteConfig.h"
#include "services/ForeignScreen.h"
#include "tests/game/ads/AdsTest.h"

namespace {

// An hour of a player who meets everything that can go wrong with ads, whoever delivers them.
struct AdStack {
    const char* name;
    void (*choose)();
    bool isByPaid = false;
};

class AdHourTest : public AdsTest, public testing::WithParamInterface<AdStack> {
protected:
    AdHourTest()
    {
        AddContent("data/AdServer.json", R"({"eCPM": {"Rewarded": 12, "Interstitial": 7}, "faults": {
            "NoFill": 0.1, "Silent": 0.05, "Late": 0.1, "NoPrice": 0.1, "UnknownPrecision": 0.1, "OtherCurrency": 0.1,
            "ZeroPaid": 0.1, "Unpaid": 0.1, "PaidAfterClose": 0.1, "RefusesShow": 0.05, "ShowFails": 0.1,
            "ShowThrows": 0.05, "ClosedEarly": 0.1}})");
        Device::Get().facts.memoryMegabytes = 6000;
        GetParam().choose();
    }

    void SitThrough()
    {
        Within(2, ForeignScreen::IsShown);
        if (ForeignScreen::IsShown())
            Play("wait 11; tap AdScreen/Close_Btn");
        // The condition is never true, so the full three seconds pass, in which late callbacks can
        // still arrive before the answers are counted.
        Within(3, [] { return false; });
    }

    const Registration policy = RemoteConfig::PersistedBool.Answer([](const std::string& key, bool usual) {
        return key == "AdChase_ConsumptionDrivenRefresh_Enable" ? GetParam().isByPaid : usual;
    });
};

TEST_P(AdHourTest, answers_whoever_asks_for_an_ad)
{
    Begin(40);
    int asked = 0, earned = 0, refused = 0, left = 0;
    for (int minute = 0; minute < 60; ++minute) {
        // The line is gone in minutes 7, 22, 37 and 52 and back in the minute after.
        Device::Get().facts.reachability = minute % 15 == 7 ? Reachability::None : Reachability::Wifi;
        Within(25, [] { return false; });
        if (RewardedAd::IsReady()) {
            ++asked;
            RewardedAd::Ask(
                "Test", [&] { ++earned; }, [&] { ++refused; });
            SitThrough();
            EXPECT_EQ(earned + refused, asked) << minute;
        }
        // Asked for whether or not one is loaded: the player must get on exactly once per round
        // either way.
        GameManager::Ads().ShowInterstitialAd([&] { ++left; });
        SitThrough();
        EXPECT_EQ(left, minute + 1);
    }
    EXPECT_GT(earned, 10) << "of " << asked;
    log.Said(); // of all that went wrong
}

INSTANTIATE_TEST_SUITE_P(
    Ads, AdHourTest,
    testing::Values(AdStack{"Floors", [] {}},
                    AdStack{"Chase", [] { AdChaseDebugOverride::SetLocalMode(AdChaseDebugOverride::ForceOn); }},
                    AdStack{"ChaseByPaid", [] { AdChaseDebugOverride::SetLocalMode(AdChaseDebugOverride::ForceOn); },
                            true},
                    AdStack{"Mix", [] { AdsCommon::SetIsCanLocalUseYandex(true); }}),
    [](const auto& info) { return info.param.name; });

} // namespace
