#pragma once

#include "engine/core/Delegate.h"
#include "engine/text/Text.h"
#include "engine/ui/Slider.h"
#include "game/framework/FormWidget.h"

// A progress bar that says "3 / 10". The slider and the text are found below it by their names; either may be missing.
//
//     bar->Show(3, 10);
class SimpleSlider : public Component, public FormWidget {
public:
    void Show(int count, int total);
    float Value() const { return currentValue; } // the fill, 0 to 1
    void SetValue(float sliderValue) { InternalSetSliderValue(sliderValue); }
    void InternalSetSliderValue(float sliderValue);
    float CurrentNum() const { return currentNum; }
    void SetCurrentNum(float num);
    float TotalNum() const { return totalNum; }
    void SetTotalNum(float num) { totalNum = num; } // shows with the next count or Refresh
    bool AllowExceedTotalNum() const { return allowExceedTotalNum; }
    void SetAllowExceedTotalNum(bool allow) { allowExceedTotalNum = allow; }
    void Refresh();

    // Fills to a part of the whole, or to a count of a new total; what was being filled stops where it is.
    Tween DOValue(float sliderValue, float duration, Action completeAction = nullptr);
    Tween DOValue(float targetNum, float newTotalNum, float duration, Action completeAction);
    void OnReset() { anim.Kill(); }
    void Rest() override { OnReset(); }

    OptionalRef<Slider> slider;
    OptionalRef<Text> sliderText;
    float minValue = 0; // the least fill to be seen when there is any

private:
    void ShowFill(float fill);
    void ShowCount(float count);
    Tween FillTo(float sliderValue, float duration, Action completeAction);

    float currentValue = 0;
    float currentNum = 0;
    float totalNum = 0;
    bool allowExceedTotalNum = false;
    Tween anim;

    FIELDS(SimpleSlider, Component, slider, sliderText, minValue, currentValue, currentNum, totalNum,
           allowExceedTotalNum)
};
