/*
 * Picks between two ways of colouring by mode, the four corner colours it inherits or a gradient
 * along twoColorDirection; the fields of the other way are then left unread.
 */
#pragma once

#include "game/framework/graphics/UIImageGradientFourCorners.h"

// A gradient straight across, or a colour for each corner.
class UIImageGradientEx : public UIImageGradientFourCorners {
public:
    INNER_ENUM(GradientMode, TwoColor = 0, FourCorners)

    GradientMode mode = GradientMode::FourCorners;
    Gradient gradient;
    Direction twoColorDirection = Direction::Vertical;
    // Read only in TwoColor mode with twoColorDirection at Custom.
    Vec2 customDirection{0, 1};

protected:
    Color ColorAt(float u, float v) const override
    {
        return mode == GradientMode::FourCorners ? EvaluateFourCorners(u, v)
                                                 : gradient.At(EvaluateT(twoColorDirection, customDirection, u, v));
    }

    FIELDS(UIImageGradientEx, UIImageGradientFourCorners, mode, gradient, twoColorDirection, customDirection)
};
