#include "engine/scene/Component.h"
#include "game/ads/AdsComponent.h"
#include "game/ads/HidesBanner.h"
#include "game/framework/GameManager.h"

// Makes room for the banner: moves its object up by as much as the banner is high, and back when there is none. It
// looks each frame, or the banner would lie on a button just when that is tapped.
class BannerRelatedObject : public Component {
protected:
    void WhenEnabled() override { Follow(); }
    void EachFrame() override { Follow(); }

private:
    void Follow();

    float effectDleta = -1; // how much of the height, downwards
    float recordBannerHeight = 0;

    FIELDS(BannerRelatedObject, Component, effectDleta)
};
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
