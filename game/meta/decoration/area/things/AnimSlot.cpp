/*
 * Plays the clips of one step on a chosen group of things, and lets them fall idle together.
 */
#include "game/meta/decoration/area/things/AnimSlot.h"

#include <algorithm>

COMPONENT(AnimSlot)

void AnimSlot::Gather(const std::vector<VariantObject*>& things)
{
    animDecorationObjects.clear();
    // Positions count from 1, so 3 means things[2]; 0 or a number beyond the end is skipped.
    for (int position : positions)
        if (position > 0 && position <= static_cast<int>(things.size()))
            animDecorationObjects.emplace_back(things[static_cast<size_t>(position - 1)]);
}

void AnimSlot::PlayAnim()
{
    float longest = 0;
    for (const Ref<VariantObject>& thing : animDecorationObjects)
        longest = std::max(longest, thing->PlayActiveAnim(index));
    // With lengths of 1.2 and 2 seconds, idling starts after 2.
    if (longest > 0)
        untilIdle = After(longest, [this] { PlayIdleAnim(); });
    else
        PlayIdleAnim();
}

void AnimSlot::PlayIdleAnim()
{
    for (const Ref<VariantObject>& thing : animDecorationObjects)
        thing->PlayIdleAnim(index);
}
