#include "engine/scene/SceneObject.h"

// Lets its object grow out of nothing whenever it is shown.
class UIAnimUtil : public Component {
protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    Vec3 TargetScale{1, 1, 1};
    float AnimTime = 0.4f;
    Tween growth;

    FIELDS(UIAnimUtil, Component, TargetScale, AnimTime)
};
COMPONENT(UIAnimUtil)

void UIAnimUtil::WhenEnabled()
{
    SetScale(0);
    growth = ScaleTo(TargetScale, AnimTime).Ease(Ease::OutBack);
}

void UIAnimUtil::WhenDisabled()
{
    growth.Kill();
    SetScale(0);
}
