/*
 * Counts the enabled objects in one shared number, so that the first one hides the banner and the
 * last to go brings it back.
 */
#include "game/ads/HidesBanner.h"

#include "game/ads/AdsComponent.h"
#include "game/framework/GameManager.h"

COMPONENT(HidesBanner)

void HidesBanner::WhenEnabled()
{
    if ((*screens)++ == 0 && GameManager::HasAds())
        GameManager::Ads().HideBanner();
}

void HidesBanner::WhenDisabled()
{
    if (--*screens == 0 && GameManager::HasAds())
        GameManager::Ads().ShowBanner();
}
