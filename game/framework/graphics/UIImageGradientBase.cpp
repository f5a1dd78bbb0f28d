/*
 * Recolours the vertices of a mesh by their place within its bounds. Modify scales each place to u
 * and v and asks ColorAt of the subclass for the colour there. EvaluateT helps subclasses turn
 * both into one place along a gradient.
 */
#include "game/framework/graphics/UIImageGradientBase.h"

#include <algorithm>

void UIImageGradientBase::Modify(Mesh& mesh, const Rect&)
{
    Rect bounds = mesh.Bounds();
    // Keeps the divisions below from a zero width or height.
    if (bounds.width <= 0 || bounds.height <= 0)
        return;
    for (Vertex& vertex : mesh.vertices) {
        float u = std::clamp((vertex.position.x - bounds.x) / bounds.width, 0.0f, 1.0f);
        float v = std::clamp((vertex.position.y - bounds.y) / bounds.height, 0.0f, 1.0f);
        uint32_t color = ColorAt(u, v).Packed();
        vertex.color = multiplyGraphicColor ? Multiply(vertex.color, color) : color;
    }
    mesh.hasOwnColors = !multiplyGraphicColor;
}

uint32_t UIImageGradientBase::Multiply(uint32_t a, uint32_t b)
{
    uint32_t product = 0;
    for (int shift = 0; shift < 32; shift += 8)
        product |= (a >> shift & 255) * (b >> shift & 255) / 256 << shift;
    return product;
}

float UIImageGradientBase::EvaluateT(Direction direction, Vec2 customDirection, float u, float v)
{
    switch (direction) {
    case Direction::Vertical:
        return v;
    case Direction::Horizontal:
        return u;
    case Direction::DiagonalBLToTR:
        return (u + v) / 2;
    case Direction::DiagonalTLToBR:
        return (1 - v + u) / 2;
    case Direction::Custom:
        return ProjectToCustomDirection(u, v, customDirection);
    }
    return 0;
}

float UIImageGradientBase::ProjectToCustomDirection(float u, float v, Vec2 dir)
{
    constexpr float Shortest = 0.001f;
    Vec2 along = dir.Length() < Shortest ? Vec2{0, 1} : dir.Normalized();
    // Measured from the centre, so the direction (1, 1) reaches 0.5 + 0.707 = 1.207 in the upper
    // right corner, which is cut to 1.
    return std::clamp((u - 0.5f) * along.x + (v - 0.5f) * along.y + 0.5f, 0.0f, 1.0f);
}
