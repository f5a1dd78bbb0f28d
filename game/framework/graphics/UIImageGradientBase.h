#pragma once

#include "engine/render/Gradient.h"
#include "engine/render/MeshEffect.h"

// What the gradients of interface graphics have in common: each vertex takes a colour by its place in the graphic,
// instead of its own or multiplied with it. Nothing is added, so a plain quad blends between its corners.
class UIImageGradientBase : public MeshEffect {
public:
    // Which way a gradient runs.
    INNER_ENUM(Direction, Vertical = 0, Horizontal, DiagonalBLToTR, DiagonalTLToBR, Custom)

    void Modify(Mesh& mesh, const Rect& rect) override;

    // Packed colours, channel by channel in 8 bits; white times white is 254.
    static uint32_t Multiply(uint32_t a, uint32_t b);
    static float EvaluateT(Direction direction, Vec2 customDirection, float u, float v);
    static float ProjectToCustomDirection(float u, float v, Vec2 dir);

    bool multiplyGraphicColor = false;

protected:
    virtual Color ColorAt(float u, float v) const = 0; // u and v count from the lower left corner, from 0 to 1

    FIELDS(UIImageGradientBase, MeshEffect, multiplyGraphicColor)
};
