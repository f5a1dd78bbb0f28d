/*
 * Jitters the object around the place it had at creation, with a reach that shrinks evenly to
 * nothing; another Q starts again at full reach, from the same place.
 */
#include "game/progression/cards/pack/ScreenShake.h"

#include "engine/core/Clock.h"
#include "engine/device/KeyPressed.h"
#include "game/framework/Dice.h"

COMPONENT(ScreenShake)

void ScreenShake::WhenCreated()
{
    initialPosition = LocalPosition();
    KeyPressed.Add({this, &ScreenShake::TakeKey});
}

void ScreenShake::TakeKey(const std::string& key)
{
    if (key != "Q")
        return;
    StopRoutines();
    Start(Shake());
}

Routine ScreenShake::Shake()
{
    for (float time = 0; time < shakeDuration; time += Clock::Get().Delta() * dampingSpeed) {
        // With the default values the reach is 0.05 after 0.25 seconds; a dampingSpeed of 2 would
        // halve the whole shake.
        const float reach = shakeMagnitude * (1 - time / shakeDuration);
        SetLocalPosition(initialPosition + Vec3(Dice().Range(-reach, reach), Dice().Range(-reach, reach)));
        co_await NextFrame();
    }
    SetLocalPosition(initialPosition);
}
