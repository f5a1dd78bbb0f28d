#include "game/ads/AdsAtHand.h"

#include "engine/assets/PreparedLayouts.h"
#include "game/ads/AdsCommon.h"
#include "services/ads/AdScreen.h"
#include "services/network/Network.h"

namespace {

class RewardedAdAtHand : public AdUnitBase {
public:
    bool IsLoaded() override { return Network::IsOnline(); }
    bool Show(const std::string& userData) override
    {
        constexpr float Seconds = 3;
        if (!IsLoaded())
            return false;
        BeginShow("ShowRewardAds_AtHand");
        PrepareLayouts({"AdScreen"}, [userData] {
            AdScreen::Show(Seconds, [userData] {
                AdsCommon::NotifyFullscreenAdClosed();
                GrantReward(userData);
            });
        });
        return true;
    }
};

} // namespace

AdsAtHand::AdsAtHand()
{
    isInit = isInitComplete = true;
    rewardAdUnit = std::make_shared<RewardedAdAtHand>();
}
