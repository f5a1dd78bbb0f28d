#include "engine/motion/Puppet.h"
#include "engine/scene/SceneObject.h"
#include "game/framework/Dice.h"
#include "game/framework/device/SystemInfoManager.h"

// Lets the figure of a button on the map move only now and then, so that a dozen of them neither fidget nor cost much.
// On weak devices they stand still.
class SkeletonGraphicControl : public Component {
protected:
    void WhenCreated() override;
    void WhenEnabled() override;
    void WhenDisabled() override { waiting.Kill(); }

private:
    void PlaySoon();

    static constexpr float RandomDelayTime = 10; // seconds at most

    bool IsForceAnimLoop = false; // it never rests
    Ref<Puppet> skeletonGraphic;
    std::string animName;
    Tween waiting;

    FIELDS(SkeletonGraphicControl, Component, IsForceAnimLoop)
};
COMPONENT(SkeletonGraphicControl)

void SkeletonGraphicControl::WhenCreated()
{
    skeletonGraphic = Get<Puppet>();
    if (!skeletonGraphic)
        return;
    animName = skeletonGraphic->CurrentClip();
    if (SystemInfoManager::IsMuteMapIconRigform()) {
        skeletonGraphic->ShowFrame(animName, -0.001f); // its end shows all of it
        skeletonGraphic->SetFrozen(true);
    } else {
        skeletonGraphic->SetClip(animName, IsForceAnimLoop);
    }
}

void SkeletonGraphicControl::WhenEnabled()
{
    if (skeletonGraphic && !IsForceAnimLoop && !SystemInfoManager::IsMuteMapIconRigform())
        PlaySoon();
}

void SkeletonGraphicControl::PlaySoon()
{
    constexpr float AtLeast = 2;
    waiting = After(Dice().Range(AtLeast, RandomDelayTime), [this] {
        skeletonGraphic->SetClip(animName, false, {.onComplete = WhileAlive(this, [this] { PlaySoon(); })});
    });
}
