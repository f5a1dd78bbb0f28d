/*
 * Moves the body through one leap and then lets the target give way. Appear resets and places the
 * body, LeapTo adds the delay and a wobble, and Jump adds the crouch, the arc and the landing.
 * Landing hides the body and leads to ShowFlyObjectReachAnim, which calls the two callbacks; these
 * have to be set before that and are cleared by OnReset and OnRelease.
 */
#include "game/meta/map/entrances/EntranceFlyObject.h"

#include "game/framework/AnviloUtility.h"

COMPONENT(EntranceFlyObject)

void EntranceFlyObject::OnReset()
{
    body->KillTweens();
    onFlyObjectReach = onAllAnimComplete = nullptr;
}

void EntranceFlyObject::OnRelease()
{
    body->KillTweens();
    onFlyObjectReach = onAllAnimComplete = nullptr;
}

void EntranceFlyObject::ShowFlyToTargetAnim(Vec3 startPos, Vec3 targetPos, SceneObject* target, float delayTime)
{
    LeapTo(startPos, targetPos, target, delayTime, {});
}

void EntranceFlyObject::ShowFlyToTargetAnimAndNarrow(Vec3 startPos, Vec3 targetPos, SceneObject* target,
                                                     float delayTime)
{
    LeapTo(startPos, targetPos, target, delayTime, {.narrows = true});
}

void EntranceFlyObject::LeapTo(Vec3 startPos, Vec3 targetPos, SceneObject* target, float delayTime, const Leap& leap)
{
    Appear(startPos, leap.fade);
    Sequence sequence;
    sequence.Wait(delayTime)
        .Append(body->ScaleTo({1.07f, 0.93f, 1}, leap.wobble[0]))
        .Append(body->ScaleTo({0.93f, 1.07f, 1}, leap.wobble[1]))
        .Append(body->ScaleTo(1, leap.wobble[2]))
        .Wait(0.1f);
    Jump(sequence, targetPos, target, leap);
}

void EntranceFlyObject::Appear(Vec3 startPos, float fade)
{
    body->KillTweens();
    // Faded out before it is moved, so that a subclass which fades is not seen jumping to its
    // start.
    FadeFlyObject(0, 0);
    body->SetLocalPosition(startPos);
    body->SetScale(1);
    body->SetActive(true);
    FadeFlyObject(1, fade);
}

void EntranceFlyObject::Jump(Sequence& sequence, Vec3 targetPos, SceneObject* target, const Leap& leap)
{
    // Measured before anything is appended, since Length grows with each step. With default times
    // and no delay it is 0.43 + 0.15 = 0.58 s, and the flight ends at 0.88 s.
    const float takeOff = sequence.Length() + leap.crouch;
    sequence.Append(body->ScaleTo({1.1f, 0.9f, 1}, leap.crouch).Ease(Ease::InQuad))
        .Append(body->ScaleTo({0.9f, 1.1f, 1}, leap.stretch).Ease(Ease::OutQuad))
        .Insert(takeOff, body->JumpTo({targetPos.x, targetPos.y}, leap.height, 1, leap.flight).Ease(Ease::InOutQuad));
    // By default it shrinks from 0.68 to 0.88 s and so is smallest on landing.
    if (leap.narrows)
        sequence.Insert(takeOff + leap.stretch, body->ScaleTo(0.4f, 0.2f).Ease(Ease::OutQuad));
    // The target is held as a Ref because it may be gone by the time of landing.
    sequence.OwnedBy(&*body).OnComplete([this, target = Ref<SceneObject>(target)] {
        body->SetActive(false);
        ShowFlyObjectReachAnim(target.Get());
    });
}

void EntranceFlyObject::ShowFlyObjectReachAnim(SceneObject* target)
{
    // Calls a copy, so the callback may clear or replace the member while it runs.
    const auto finish = [this] { AnviloUtility::InvokeSafely(Action(onAllAnimComplete)); };
    if (target) {
        const Action reset = WhileAlive(this, [this, finish] {
            // Has to come before OnReset, which clears the callback.
            finish();
            OnReset();
        });
        Sequence()
            .Append(target->ScaleTo({1.1f, 1.1f, 1}, 0.1f))
            .Append(target->ScaleTo({0.92f, 0.92f, 1}, 0.12f))
            .Append(target->ScaleTo(1, 0.12f))
            .LinkTo(target)
            .OnComplete(reset);
    } else {
        finish();
    }
    // With a target this comes about 0.34 s before onAllAnimComplete, which waits for the three
    // scalings.
    AnviloUtility::InvokeSafely(Action(onFlyObjectReach));
}
