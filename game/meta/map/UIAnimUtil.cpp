#include "game/meta/map/UIAnimUtil.h"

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
