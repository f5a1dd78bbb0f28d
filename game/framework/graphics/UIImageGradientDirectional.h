/*
 * Supplies ColorAt for the base: EvaluateT turns u and v into a place along the gradient, and
 * customDirection counts only when direction is Custom.
 */
#pragma once

#include "game/framework/graphics/UIImageGradientBase.h"

// A gradient straight across a graphic.
class UIImageGradientDirectional : public UIImageGradientBase {
public:
    Gradient gradient;
    Direction direction = Direction::DiagonalTLToBR;
    Vec2 customDirection{0, 1};

protected:
    Color ColorAt(float u, float v) const override { return gradient.At(EvaluateT(direction, customDirection, u, v)); }

    FIELDS(UIImageGradientDirectional, UIImageGradientBase, gradient, direction, customDirection)
};
