/*
 * Flies its own child objects as stars, with a routine for each, and reports every landing to the
 * caller.
 */
#include "game/meta/decoration/restore/StarFlight.h"

#include "game/framework/sound/SoundExtension.h"

#include <algorithm>

COMPONENT(StarFlight)

void StarFlight::PlayStarFlyingAnim(int starNum, const Placed& from, const Placed& target, const Landed& onLanded)
{
    constexpr float Apart = 0.1f;
    // With 5 children and 8 stars paid, 5 fly and the fifth is reported as the last. For 0 nothing
    // starts and onLanded is not called.
    const int count = std::min(starNum, static_cast<int>(Children().size()));
    for (int i = 0; i < count; ++i)
        Start(Fly(Child(i), Apart * static_cast<float>(i), from.ThisObject(), target.ThisObject(),
                  [onLanded, isLast = i == count - 1] { onLanded(isLast); }));
}

Routine StarFlight::Fly(Ref<SceneObject> star, float delay, Ref<SceneObject> from, Ref<SceneObject> target,
                        Action onLanded)
{
    constexpr float Arc = 0.2f, Time = 0.5f;
    co_await Seconds(delay);
    star->SetWorldPosition(from->WorldPosition());
    star->SetScale(0.6f);
    star->SetActive(true);
    star->ScaleTo(1, Time / 2);
    co_await star->WorldJumpTo(*target, Arc, Time);
    SoundExtension::PlayAudio(SoundType::SFX_itemget);
    star->SetActive(false);
    onLanded();
}

void StarFlight::Stop()
{
    // Routines go first, so that no star still waiting sets out after it was hidden.
    StopRoutines();
    for (SceneObject* star : Children()) {
        star->KillTweens();
        star->SetActive(false);
    }
}
