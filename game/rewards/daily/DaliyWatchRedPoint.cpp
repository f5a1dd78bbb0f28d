#include "engine/scene/SceneObject.h"
#include "game/ads/RewardedAd.h"

// A dot on a button that leads to a rewarded advertisement, seen as long as one is ready.
class DaliyWatchRedPoint : public Component {
protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    void RewardAdLoad(bool isReady) { RedPoint_Obj->SetActive(isReady); }

    Ref<SceneObject> RedPoint_Obj;

    FIELDS(DaliyWatchRedPoint, Component, RedPoint_Obj)
};
COMPONENT(DaliyWatchRedPoint)

void DaliyWatchRedPoint::WhenEnabled()
{
    RewardedAd::Watch({this, &DaliyWatchRedPoint::RewardAdLoad});
}

void DaliyWatchRedPoint::WhenDisabled()
{
    RewardedAd::Unwatch({this, &DaliyWatchRedPoint::RewardAdLoad});
}
