#include "game/framework/motion/RigformAutoChain.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"

COMPONENT(RigformAutoChain)

void RigformAutoChain::WhenEnabled()
{
    if (_skeletonGraphic && (replayOnEnable || !_hasPlayedOnce))
        Replay();
}

void RigformAutoChain::Replay()
{
    _isDelaying = false;
    _hasPlayedOnce = true;
    if (startAnimName.empty())
        return;
    _skeletonGraphic->SetClip(startAnimName);
    if (!loopAnimName.empty())
        _skeletonGraphic->SetClip(loopAnimName, loopIdle, {.isQueued = true, .mix = mixDuration});
    if (startDelay > 0) {
        _skeletonGraphic->SetClipSpeed(0);
        _isDelaying = true;
        _currentDelayTimer = startDelay;
    }
}

void RigformAutoChain::EachFrame()
{
    if (!_isDelaying)
        return;
    _currentDelayTimer -= Clock::Get().UnscaledDelta();
    if (_currentDelayTimer > 0)
        return;
    _isDelaying = false;
    if (_skeletonGraphic && _skeletonGraphic->CurrentClip() == startAnimName) // and nothing else by now
        _skeletonGraphic->SetClipSpeed(1);
}
