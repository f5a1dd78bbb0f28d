/*
 * Keeps a fill and a count in step and shows them on a slider and a text. A new count goes through
 * Refresh, which derives the fill; a new fill goes through InternalSetSliderValue, which derives
 * the count. Tweens take the second way and end with Refresh.
 */
#include "game/framework/motion/SimpleSlider.h"

#include "game/framework/AnviloUtility.h"

#include <algorithm>
#include <cmath>

COMPONENT(SimpleSlider)

void SimpleSlider::Show(int count, int total)
{
    // The total goes first, as setting the count derives the fill from it.
    SetTotalNum(static_cast<float>(total));
    SetCurrentNum(static_cast<float>(count));
}

void SimpleSlider::InternalSetSliderValue(float sliderValue)
{
    currentValue = sliderValue;
    ShowFill(sliderValue);
    currentNum = sliderValue * totalNum;
    // Whole numbers only: a fill of 0.37 with a total of 10 makes 3.7 and shows 3.
    ShowCount(std::min(std::trunc(currentNum), std::trunc(totalNum)));
}

void SimpleSlider::SetCurrentNum(float num)
{
    currentNum = num;
    Refresh();
}

void SimpleSlider::Refresh()
{
    // Without a total the bar is full, and nothing is divided by 0.
    currentValue = totalNum > 0 ? currentNum / totalNum : 1;
    ShowFill(currentValue);
    float count = std::trunc(currentNum);
    ShowCount(allowExceedTotalNum ? count : std::min(count, std::trunc(totalNum)));
}

void SimpleSlider::ShowFill(float fill)
{
    // With a minValue of 0.05 a fill of 0.01 shows as 0.05, while 0 stays empty.
    if (slider)
        slider->SetValue(fill > 0 ? std::max(fill, minValue) : fill);
}

void SimpleSlider::ShowCount(float count)
{
    if (sliderText)
        sliderText->SetFormat("{0} / {1}", count, totalNum);
}

Tween SimpleSlider::DOValue(float sliderValue, float duration, Action completeAction)
{
    return FillTo(sliderValue, duration, [this, completeAction = std::move(completeAction)] {
        Refresh();
        AnviloUtility::InvokeSafely(completeAction);
    });
}

Tween SimpleSlider::DOValue(float targetNum, float newTotalNum, float duration, Action completeAction)
{
    totalNum = newTotalNum;
    float fill = totalNum > 0 ? std::min(targetNum / totalNum, 1.0f) : 1;
    return FillTo(fill, duration, [this, targetNum, completeAction = std::move(completeAction)] {
        // The fill was capped at 1, so 12 of 10 would end as a count of 10. The real target is put
        // back before Refresh.
        currentNum = targetNum;
        Refresh();
        AnviloUtility::InvokeSafely(completeAction);
    });
}

Tween SimpleSlider::FillTo(float sliderValue, float duration, Action completeAction)
{
    anim.Kill();
    std::function<float()> get = [this] { return currentValue; };
    std::function<void(float)> set = [this](float value) { InternalSetSliderValue(value); };
    anim = TweenValue(this, std::move(get), std::move(set), sliderValue, duration);
    return anim.OnComplete(std::move(completeAction));
}
