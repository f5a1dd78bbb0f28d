/*
 * Turns elapsed time into an eased value. Each public method pairs one Ease with At, which eases
 * the quotient t / d and mixes b and to by the result, so d must not be 0.
 */
#pragma once

#include "engine/core/Geometry.h"
#include "engine/tween/Ease.h"

// Eased values for those who count time themselves: from b to to, after t of d seconds.
class AnimCurve {
public:
    static float InOutQuart(float b, float to, float t, float d) { return At(Ease::InOutQuart, b, to, t / d); }
    static float InoutCubic(float b, float to, float t, float d) { return At(Ease::InOutCubic, b, to, t / d); }
    static float InOutSine(float b, float to, float t, float d) { return At(Ease::InOutSine, b, to, t / d); }
    static float InoutQuad(float b, float to, float t, float d) { return At(Ease::InOutQuad, b, to, t / d); }
    static float OutQuad(float b, float to, float t, float d) { return At(Ease::OutQuad, b, to, t / d); }
    static float OutSine(float b, float to, float t, float d) { return At(Ease::OutSine, b, to, t / d); }
    static float InSine(float b, float to, float t, float d) { return At(Ease::InSine, b, to, t / d); }
    static float OutCubic(float b, float to, float t, float d) { return At(Ease::OutCubic, b, to, t / d); }

private:
    // Progress is not clamped here; keeping t between 0 and d is up to the caller. An eased
    // progress of 0.25 between 10 and 20 gives 12.5.
    static float At(Ease ease, float b, float to, float progress) { return Mix(b, to, Eased(ease, progress)); }
};
