/*
 * Starts an intro clip and queues a second one behind it. With a start delay the intro is held at
 * speed 0 while EachFrame counts down unscaled time, and then runs at speed 1.
 */
#include "game/framework/motion/RigformAutoChain.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"

COMPONENT(RigformAutoChain)

void RigformAutoChain::WhenEnabled()
{
    if (skeletonGraphic && (replayOnEnable || !hasPlayedOnce))
        Replay();
}

void RigformAutoChain::Replay()
{
    isDelaying = false;
    // Set before the check for an empty name, so a replay without an intro also counts as the
    // first.
    hasPlayedOnce = true;
    if (startAnimName.empty())
        return;
    skeletonGraphic->SetClip(startAnimName);
    if (!loopAnimName.empty())
        skeletonGraphic->SetClip(loopAnimName, loopIdle, {.isQueued = true, .mix = mixDuration});
    if (startDelay > 0) {
        skeletonGraphic->SetClipSpeed(0);
        isDelaying = true;
        currentDelayTimer = startDelay;
    }
}

void RigformAutoChain::EachFrame()
{
    if (!isDelaying)
        return;
    currentDelayTimer -= Clock::Get().UnscaledDelta();
    if (currentDelayTimer > 0)
        return;
    isDelaying = false;
    if (skeletonGraphic && skeletonGraphic->CurrentClip() == startAnimName) // and nothing else by now
        skeletonGraphic->SetClipSpeed(1);
}
