/*
 * Puts puppets at the start, a given time or the end of their clip, and fills sliders while
 * counting. SetToEnd builds on SetToMid and that on SetToFirst, so all three choose the clip
 * through GetActiveRigformName. SilderFillTo hands the SliderFill routine to the task component.
 */
#include "game/framework/motion/AnimationExtension.h"

#include "engine/core/Clock.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/tasks/TaskComponent.h"

#include <algorithm>

std::string AnimationExtension::GetActiveRigformName(const Puppet& graphic)
{
    std::vector<std::string> names = graphic.ClipNames();
    if (names.empty() || graphic.HasClip("active"))
        return names.empty() ? "" : "active";
    return names.back();
}

void AnimationExtension::SetToFirst(Puppet& graphic)
{
    if (std::string name = GetActiveRigformName(graphic); !name.empty())
        graphic.SetClip(name);
}

void AnimationExtension::SetToMid(Puppet& graphic, float time)
{
    SetToFirst(graphic);
    graphic.SetClipTime(time);
}

void AnimationExtension::SetToEnd(Puppet& graphic)
{
    SetToMid(graphic, graphic.ClipLength(GetActiveRigformName(graphic)));
}

void AnimationExtension::SilderFillTo(Slider& slider, float startValue, float endValue, int startInt, int endInt,
                                      Action completeAction, std::function<void(int)> numChangeAction)
{
    GameManager::Task().Start(SliderFill(slider, startValue, endValue, startInt, endInt, std::move(completeAction),
                                         std::move(numChangeAction)));
}

// Slider handle and callbacks are taken by value, because the routine goes on over many frames
// after its caller has returned.
Routine AnimationExtension::SliderFill(Ref<Slider> slider, float startValue, float endValue, int startInt, int endInt,
                                       Action completeAction, std::function<void(int)> numChangeAction)
{
    constexpr float FillPerSecond = 0.1f;
    // The share of the fill that belongs to one whole number: from 0 to 0.5 while counting 10 to
    // 15 it is 0.1, so a value of 0.25 reports 12.
    const float step = (endValue - startValue) / static_cast<float>(endInt - startInt);
    float value = startValue;
    int reported = startInt;
    slider->SetValue(startValue, false);
    // Only climbs. When endValue is not above startValue, the end number and the completion follow
    // at once.
    while (value < endValue) {
        value = std::min(value + Clock::Get().Delta() * FillPerSecond, endValue);
        slider->SetValue(value, false);
        int number = startInt + static_cast<int>((value - startValue) / step);
        if (number != reported) {
            reported = number;
            AnviloUtility::InvokeSafely(numChangeAction, number);
        }
        co_await NextFrame();
    }
    // The cast rounds down and may stop one short through float error, so the last number is made
    // up for here.
    if (reported != endInt)
        AnviloUtility::InvokeSafely(numChangeAction, endInt);
    AnviloUtility::InvokeSafely(completeAction);
}
