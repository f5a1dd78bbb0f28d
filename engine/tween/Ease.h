/*
 * Names the shapes in which a tween can speed up or slow down, and declares the function that
 * turns plain progress into eased progress.
 */
#pragma once

#include "engine/core/Enums.h"

ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart,
     OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc,
     InElastic, OutElastic, InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce, InOutBounce)

constexpr float UsualOvershoot = 1.70158f; // how far the Back eases go past their ends
float Eased(Ease ease, float t, float overshoot = UsualOvershoot, float period = 0);
