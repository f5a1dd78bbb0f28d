#include "engine/core/Delegate.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/HoleMask.h"

#include <algorithm>
#include <cmath>

// A round opening in the dark that grows until the whole screen is seen, or closes round what matters.
class IrisRevealController : public Component {
public:
    float Progress() const { return progress; }
    void SetProgress(float newProgress); // 0: all dark; 1: all is seen
    Vec2 CenterUV() const { return centerUV; }
    void SetCenterUV(Vec2 center); // as parts of the screen, from the lower left
    SceneObject& ContentRoot() const { return *contentRoot; }
    Tween ProgressTo(float target, float seconds);

protected:
    void WhenEnabled() override;
    void WhenResized() override { Apply(); }

private:
    void Apply();

    float progress = 0;
    Vec2 centerUV{0.5f, 0.5f};
    float opens = 0; // in so many seconds, whenever it is shown; 0: others move it
    Ref<SceneObject> contentRoot;
    Ref<HoleMask> Iris;

    FIELDS(IrisRevealController, Component, progress, centerUV, opens, contentRoot, Iris)
};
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
