/*
 * Swings an object around its rest pose in bursts of cycleCount cycles. OnInit stores the pose and
 * starts ShakeBetweenTime, which adds up time, lets CountCycles close finished cycles and has
 * Shake set the pose. OnReset restores the pose and stops the routine.
 */
#include "game/framework/motion/ObjectShaker.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"

#include <cmath>
#include <numbers>

COMPONENT(ObjectShaker)

namespace {

bool IsZero(Vec3 v)
{
    return v.x * v.x + v.y * v.y + v.z * v.z < 1e-10f;
}

} // namespace

void ObjectShaker::OnInit()
{
    BeginBurst();
    // The object must be at rest here, or a swung pose would become the new rest. That is why
    // Restart calls OnReset first.
    startPosition = LocalPosition();
    startAngles = Rotation();
    hasRest = true;
    if (IsActiveInTree())
        Start(ShakeBetweenTime(shakeBetweenTime));
    else
        deferredShake = true;
}

void ObjectShaker::OnReset()
{
    deferredShake = false;
    // Without a stored pose there is nothing to go back to, and writing startPosition would move
    // the object.
    if (!std::exchange(hasRest, false))
        return;
    Rest();
    StopRoutines();
}

void ObjectShaker::WhenEnabled()
{
    for (bool isDue : {deferredShake, playOnAwake})
        if (isDue) {
            OnReset();
            OnInit();
        }
}

// Whoever is hidden loses its routine. It stands straight meanwhile, and goes on when it is seen again.
void ObjectShaker::WhenDisabled()
{
    // Read before OnReset clears both flags. A running shake without loop is not taken up again.
    const bool goesOn = deferredShake || (hasRest && loop);
    OnReset();
    deferredShake = goesOn;
}

void ObjectShaker::Restart()
{
    if (!IsEnabled())
        return SetEnabled(true);
    OnReset();
    OnInit();
}

void ObjectShaker::BeginBurst()
{
    currentTime = 0;
    curCycle = 0;
    curPositonShake = positionShake;
    curAngleShake = angleShake;
}

void ObjectShaker::Rest()
{
    SetLocalPosition(startPosition);
    SetRotation(startAngles);
}

Routine ObjectShaker::ShakeBetweenTime(float time)
{
    while (true) {
        if (curCycle >= cycleCount) {
            if (!loop)
                co_return;
            co_await Seconds(time);
            BeginBurst();
        }
        currentTime += unscaleTime ? Clock::Get().UnscaledDelta() : Clock::Get().Delta();
        CountCycles();
        if (curCycle < cycleCount)
            Shake();
        co_await NextFrame();
    }
}

void ObjectShaker::CountCycles()
{
    // A long frame may finish several cycles; the time left over counts for the next one.
    while (currentTime >= cycleTime) {
        currentTime -= cycleTime;
        if (++curCycle >= cycleCount)
            return Rest();
        if (fixShake)
            continue;
        // The swing weakens evenly: with four cycles the strengths are 1, 0.75, 0.5 and 0.25.
        float left = static_cast<float>(cycleCount - curCycle) / static_cast<float>(cycleCount);
        curPositonShake = positionShake * left;
        curAngleShake = angleShake * left;
    }
}

void ObjectShaker::Shake()
{
    // A full wave swings to both sides, half a wave to one side and back. Both end at 0, so cycles
    // join without a jump.
    float wave = std::numbers::pi_v<float> * (bothDir ? 2 : 1);
    float swing = std::sin(currentTime * wave / cycleTime);
    if (!IsZero(positionShake))
        SetLocalPosition(startPosition + curPositonShake * swing);
    if (!IsZero(angleShake))
        SetRotation(startAngles + curAngleShake * swing);
}
