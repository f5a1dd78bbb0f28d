#include "game/meta/map/IrisRevealController.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

COMPONENT(IrisRevealController)

void IrisRevealController::WhenEnabled()
{
    SetProgress(opens > 0 ? 0 : progress);
    if (opens > 0)
        ProgressTo(1, opens).Ease(Ease::InOutSine);
}

void IrisRevealController::SetProgress(float newProgress)
{
    progress = std::clamp(newProgress, 0.0f, 1.0f);
    Apply();
}

void IrisRevealController::SetCenterUV(Vec2 center)
{
    centerUV = center;
    Apply();
}

Tween IrisRevealController::ProgressTo(float target, float seconds)
{
    return TweenNumber(progress, target, seconds, [this](float value) { SetProgress(value); });
}

// At its largest it reaches the corner that is farthest from its middle.
void IrisRevealController::Apply()
{
    if (!Iris)
        return;
    const Rect screen = WorldBounds();
    const Vec2 center{screen.x + screen.width * centerUV.x, screen.y + screen.height * centerUV.y};
    const Vec2 farthest{std::max(centerUV.x, 1 - centerUV.x) * screen.width,
                        std::max(centerUV.y, 1 - centerUV.y) * screen.height};
    Iris->OpenCircle(center, progress * farthest.Length());
}
