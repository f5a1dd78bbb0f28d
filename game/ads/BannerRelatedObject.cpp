#include "game/ads/BannerRelatedObject.h"

#include "game/ads/AdsComponent.h"
#include "game/ads/HidesBanner.h"
#include "game/framework/GameManager.h"

COMPONENT(BannerRelatedObject)

// Others may move the object as well, so it is moved by the difference.
void BannerRelatedObject::Follow()
{
    const bool isThere = !HidesBanner::IsAnySeen() && GameManager::HasAds();
    const auto height = static_cast<float>(isThere ? GameManager::Ads().BannerAdsHeight() : 0);
    const float before = std::exchange(recordBannerHeight, height);
    if (height != before)
        SetPosition(Position() - Vec2{0, effectDleta * (height - before)});
}
