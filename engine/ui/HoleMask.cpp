/*
 * Draws an opaque sheet with a clear hole and lets the same hole through when taps are tested.
 * Opening or closing stores shape, centre and size in world units and asks for a redraw. Filling
 * the mesh converts them to local units, surrounds the hole's bounding rectangle with plain quads,
 * then adds bands of triangles for the soft edge and for what lies between a round outline and
 * that rectangle.
 */
#include "engine/ui/HoleMask.h"

#include <numbers>

COMPONENT(HoleMask)

namespace {

constexpr int CircleCorners = 64;       // a multiple of 8, so that the corners of the square round it are among them
constexpr float CrispEdge = 1.5f;       // keeps a round hole from looking jagged
constexpr uint32_t Opaque = 0xffffffff; // white: the graphic's colour darkens it
constexpr uint32_t Clear = 0;

using Outline = std::vector<Vec2>;

// From the lower left corner on; each has as many points, also when it is sharp.
Outline RectangleRound(Vec2 center, Vec2 half, float radius)
{
    constexpr int PointsOfCorner = 9;
    constexpr Vec2 Corners[]{{-1, -1}, {-1, 1}, {1, 1}, {1, -1}};
    constexpr float Quarter = std::numbers::pi_v<float> / 2;
    Outline points;
    // Starts at 270 degrees and turns clockwise, a quarter for each corner: the lower left one
    // runs from its bottom point to its left point. With radius 0 its nine points coincide.
    float begin = 3 * Quarter;
    for (Vec2 corner : Corners) {
        const Vec2 middle{center.x + corner.x * (half.x - radius), center.y + corner.y * (half.y - radius)};
        for (int i = 0; i < PointsOfCorner; ++i) {
            const float angle = begin - Quarter * static_cast<float>(i) / (PointsOfCorner - 1);
            points.push_back(middle + Vec2{std::cos(angle), std::sin(angle)} * radius);
        }
        begin -= Quarter;
    }
    return points;
}

Outline CircleRound(Vec2 center, float radius, bool asSquare)
{
    Outline corners;
    for (int i = 0; i < CircleCorners; ++i) {
        float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / CircleCorners;
        Vec2 direction{std::cos(angle), std::sin(angle)};
        // Stretches each direction until it meets the square: at 45 degrees both parts are about
        // 0.707, so the reach is 1.414 and the point lands on the corner.
        float reach = asSquare ? 1 / std::max(std::abs(direction.x), std::abs(direction.y)) : 1;
        corners.push_back(center + direction * (radius * reach));
    }
    return corners;
}

// Joins two outlines point by point with two triangles for each step, the last point leading back
// to the first. Both need the same number of points in the same order, since one index serves
// both.
void AddBand(Mesh& mesh, const Outline& inner, uint32_t innerColor, const Outline& outer)
{
    std::vector<Vertex> corners;
    for (size_t i = 0; i < inner.size(); ++i) {
        size_t next = (i + 1) % inner.size();
        Vertex in{inner[i], {}, innerColor}, inNext{inner[next], {}, innerColor};
        Vertex out{outer[i], {}, Opaque}, outNext{outer[next], {}, Opaque};
        corners.insert(corners.end(), {in, out, outNext, in, outNext, inNext});
    }
    mesh.AddTriangles(corners);
}

void AddAround(Mesh& mesh, const Rect& all, const Rect& hole)
{
    auto add = [&](float left, float bottom, float right, float top) {
        if (right > left && top > bottom)
            mesh.AddQuad({left, bottom, right - left, top - bottom}, {}, Opaque);
    };
    // Clamped so that a hole reaching over the top or bottom edge gives no strip outside. With a
    // hole wholly above, both values are the top edge: the first strip covers everything and the
    // others have no height and are dropped.
    float bottom = std::clamp(hole.Bottom(), all.Bottom(), all.Top());
    float top = std::clamp(hole.Top(), all.Bottom(), all.Top());
    add(all.Left(), all.Bottom(), all.Right(), bottom);
    add(all.Left(), top, all.Right(), all.Top());
    add(all.Left(), bottom, hole.Left(), top);
    add(hole.Right(), bottom, all.Right(), top);
}

} // namespace

void HoleMask::OpenCircle(Vec2 worldCenter, float worldRadius)
{
    // A circle is kept as its diameter in both directions, so halving the size gives the radius
    // again.
    Open(HoleShape::Circle, worldCenter, {2 * worldRadius, 2 * worldRadius});
}

void HoleMask::OpenRectangle(Vec2 worldCenter, Vec2 worldSize)
{
    Open(HoleShape::Rectangle, worldCenter, worldSize);
}

void HoleMask::Open(HoleShape newShape, Vec2 worldCenter, Vec2 worldSize)
{
    shape = newShape;
    center = worldCenter;
    holeSize = worldSize;
    Redraw();
}

void HoleMask::Close()
{
    Open(HoleShape::None, {}, {});
}

bool HoleMask::IsInHole(Vec2 world) const
{
    Vec2 distance = world - center;
    if (shape == HoleShape::Circle)
        return distance.Length() <= holeSize.x / 2;
    return shape == HoleShape::Rectangle && std::abs(distance.x) <= holeSize.x / 2 &&
           std::abs(distance.y) <= holeSize.y / 2;
}

bool HoleMask::Contains(Vec2 world) const
{
    return Graphic::Contains(world) && !IsInHole(world);
}

void HoleMask::FillMesh(Mesh& mesh)
{
    Rect own = LocalRect();
    mesh.Use(nullptr);
    if (shape == HoleShape::None)
        return mesh.AddQuad(own, {}, Opaque);

    Vec2 middle = ToLocal(center);
    Vec2 scale = WorldScale();
    // A hole 200 wide in the world is 100 wide under a scale of 2, which makes half 50.
    Vec2 half{holeSize.x / scale.x / 2, holeSize.y / scale.y / 2};
    AddAround(mesh, own, {middle.x - half.x, middle.y - half.y, 2 * half.x, 2 * half.y});
    if (shape == HoleShape::Circle) {
        Outline edge = CircleRound(middle, half.x, false);
        // The fade lies inside the hole: with radius 50 and no softness it runs from clear at 48.5
        // to opaque at 50. It stops at the middle when the softness exceeds the radius.
        AddBand(mesh, CircleRound(middle, std::max(half.x - std::max(softness, CrispEdge), 0.0f), false), Clear, edge);
        // The quads leave the whole square open, so its corners outside the circle are filled
        // here.
        AddBand(mesh, edge, Opaque, CircleRound(middle, half.x, true));
        return;
    }
    constexpr float Roundest = 0.6f; // of the way to a circle
    // A hole 200 by 40 has halves 100 and 20, so a roundness of 30 becomes 0.6 * 20 = 12.
    const float radius = std::min(roundness, Roundest * std::min(half.x, half.y));
    const Outline edge = RectangleRound(middle, half, radius);
    if (softness > 0) {
        const Vec2 inner{std::max(half.x - softness, 0.0f), std::max(half.y - softness, 0.0f)};
        // Size and radius shrink by the same softness, so the corners keep their centres and the
        // fade stays evenly wide.
        AddBand(mesh, RectangleRound(middle, inner, std::max(radius - softness, 0.0f)), Clear, edge);
    }
    if (radius > 0)
        AddBand(mesh, edge, Opaque, RectangleRound(middle, half, 0));
}
