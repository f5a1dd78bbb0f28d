#include "game/meta/map/SkeletonGraphicControl.h"

#include "engine/scene/SceneObject.h"
#include "game/framework/Dice.h"
#include "game/framework/device/SystemInfoManager.h"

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
