/*
 * Plays two quick variants of the base leap, whose height grows with scale: at 0.5 it is 55. The
 * ball goes through LeapTo with its delay and wobble, while the tag strings Appear and Jump
 * together itself.
 */
#include "game/meta/map/entrances/DoubleTagFlyObject.h"

COMPONENT(DoubleTagFlyObject)

void DoubleTagFlyObject::OnInit(float newScale)
{
    scale = newScale;
    SetActive(false);
    SetScale(1);
    // The size goes on img because the leap sets the body's scale to fixed values.
    img->SetScale({scale, scale, 1});
}

void DoubleTagFlyObject::OnReset()
{
    EntranceFlyObject::OnReset();
    SetActive(false);
}

void DoubleTagFlyObject::OnRelease()
{
    EntranceFlyObject::OnRelease();
    SetActive(false);
}

void DoubleTagFlyObject::FlyBallEnimation(Vec3 startPos, Vec3 targetPos, SceneObject* target, float delayTime)
{
    SetActive(true);
    LeapTo(startPos, targetPos, target, delayTime,
           {.fade = 0.1f,
            .wobble = {0.1f, 0.08f, 0.1f},
            .crouch = 0.1f,
            .stretch = 0.08f,
            .flight = 0.2f,
            .height = JumpHeight()});
}

void DoubleTagFlyObject::FlyDoubleTag(Vec3 startPos, Vec3 targetPos, SceneObject* target)
{
    const Leap leap{.fade = 0.1f, .crouch = 0.05f, .stretch = 0.05f, .flight = 0.2f, .height = JumpHeight()};
    SetActive(true);
    Appear(startPos, leap.fade);
    Sequence sequence;
    // There is no wobble: it waits out the fade and lands after 0.1 + 0.05 + 0.2 = 0.35 s.
    sequence.Wait(0.1f);
    Jump(sequence, targetPos, target, leap);
}
