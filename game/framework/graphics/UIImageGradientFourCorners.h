/*
 * Blends four corner colours into one for a place in the graphic: along the bottom and the top
 * edge by u, then between those two results by v.
 */
#pragma once

#include "game/framework/graphics/UIImageGradientBase.h"

// A colour for each corner of a graphic.
class UIImageGradientFourCorners : public UIImageGradientBase {
public:
    Color topLeft;
    Color topRight;
    Color bottomLeft;
    Color bottomRight;

    Color EvaluateFourCorners(float u, float v) const
    {
        return Mix(Mix(bottomLeft, bottomRight, u), Mix(topLeft, topRight, u), v);
    }

protected:
    Color ColorAt(float u, float v) const override { return EvaluateFourCorners(u, v); }

    FIELDS(UIImageGradientFourCorners, UIImageGradientBase, topLeft, topRight, bottomLeft, bottomRight)
};
