/*
 * Provides a rewarded ad that needs no loading: being online is enough to count as loaded. Show
 * prepares the layout, runs the ad screen for three seconds and then ends the show, which grants
 * the reward.
 */
#include "game/ads/AdsAtHand.h"

#include "engine/assets/PreparedLayouts.h"
#include "game/ads/AdsCommon.h"
#include "services/ads/AdScreen.h"
#include "services/network/Network.h"

namespace {

class RewardedAdAtHand : public AdUnitBase {
public:
    bool IsLoaded() override { return Network::IsOnline(); }
    bool Show(const std::string& tag) override
    {
        constexpr float Seconds = 3;
        if (!IsLoaded())
            return false;
        userData = tag;
        BeginShow("ShowRewardAds_AtHand");
        PrepareLayouts({"AdScreen"},
                       WhileAlive(this, [this] { AdScreen::Show(Seconds, WhileAlive(this, [this] { EndShow(); })); }));
        return true;
    }

protected:
    void EndShow() override
    {
        AdsCommon::NotifyFullscreenAdClosed();
        GrantReward(userData);
        // Also stops the countdown from BeginShow; left running, it would have Update end the show
        // again and grant a second reward.
        Dispose();
    }

private:
    std::string userData; // the tag it was shown with
};

} // namespace

AdsAtHand::AdsAtHand()
{
    isInit = isInitComplete = true;
    rewardAdUnit = std::make_shared<RewardedAdAtHand>();
}
