#include "engine/core/Clock.h"
#include "engine/render/Group.h"
#include "game/framework/GameManager.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

namespace {

constexpr float Seconds = 0.2f;

// Lies behind all popups and keeps the darkness of one that has gone, as long as the next one or a prize is coming.
class LeftDusk : public Component {
public:
    static LeftDusk* Find()
    {
        const SceneObject* left = GameManager::HasUI() ? GameManager::UI().Find("LeftDusk") : nullptr;
        return left ? left->Get<LeftDusk>() : nullptr;
    }

    float Take()
    {
        const float alpha = Get<Group>()->Alpha();
        Get<Group>()->SetAlpha(0);
        return alpha;
    }

    void Leave(float alpha, float seconds)
    {
        Get<Group>()->SetAlpha(alpha);
        fadeSeconds = seconds;
    }

private:
    void LateInFrame() override
    {
        Group& group = *Get<Group>();
        if (group.Alpha() <= 0 || GameManager::UI().IsAnythingComing())
            return;
        const float loss = fadeSeconds > 0 ? Clock::Get().UnscaledDelta() / fadeSeconds : 1;
        group.SetAlpha(std::max(0.0f, group.Alpha() - loss));
    }

    float fadeSeconds = 0;

    FIELDS(LeftDusk, Component)
};
COMPONENT(LeftDusk)

// Darkens the screen behind a popup: softly, and from how dark it is already. Where a popup hides the whole screen, its
// darkness is only seen when something follows.
class Dusk : public Component {
    void WhenEnabled() override
    {
        LeftDusk* left = LeftDusk::Find();
        GetOrAdd<Group>().SetAlpha(left ? left->Take() : 0);
        FadeTo(1, Seconds).Unscaled();
    }

    void WhenDisabled() override
    {
        KillTweens();
        if (LeftDusk* left = LeftDusk::Find())
            left->Leave(Get<Group>()->Alpha(), isHidden ? 0 : Seconds);
    }

    bool isHidden = false;

    FIELDS(Dusk, Component, isHidden)
};
COMPONENT(Dusk)

} // namespace
