#include "game/rewards/daily/DaliyWatchRedPoint.h"

#include "game/ads/RewardedAd.h"

COMPONENT(DaliyWatchRedPoint)

void DaliyWatchRedPoint::WhenEnabled()
{
    RewardedAd::Watch({this, &DaliyWatchRedPoint::RewardAdLoad});
}

void DaliyWatchRedPoint::WhenDisabled()
{
    RewardedAd::Unwatch({this, &DaliyWatchRedPoint::RewardAdLoad});
}
