#pragma once

#include "engine/motion/Puppet.h"
#include "engine/ui/Slider.h"

// Poses puppets and fills sliders, as many screens need it.
class AnimationExtension {
public:
    static std::string GetActiveRigformName(const Puppet& graphic); // "active", else the last clip; "" without any
    static bool IsRigformAnimNameExist(const Puppet& graphic, std::string_view animName)
    {
        return graphic.HasClip(animName);
    }
    static void SetToFirst(Puppet& graphic); // of its active clip
    static void SetToMid(Puppet& graphic, float time);
    static void SetToEnd(Puppet& graphic);

    // Fills the slider at a tenth a second, while whole numbers are counted from startInt to endInt.
    static void SilderFillTo(Slider& slider, float startValue, float endValue, int startInt, int endInt,
                             Action completeAction, std::function<void(int)> numChangeAction);
    static Routine SliderFill(Ref<Slider> slider, float startValue, float endValue, int startInt, int endInt,
                              Action completeAction, std::function<void(int)> numChangeAction);
};
