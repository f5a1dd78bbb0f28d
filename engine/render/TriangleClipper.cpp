/*
 * Cuts each triangle as a polygon against the four sides of the area in turn, each cut working on
 * what the last one left, and splits the rest into triangles again. The three vectors are members
 * so that their memory is reused from call to call.
 */
#include "engine/render/TriangleClipper.h"

namespace {

// Mixes numbers that are packed into one.
template <int Bits> uint32_t MixPacked(uint32_t a, uint32_t b, float t)
{
    constexpr uint32_t Mask = (1u << Bits) - 1;
    uint32_t mixed = 0;
    for (int shift = 0; shift < 32; shift += Bits) {
        auto from = static_cast<float>(a >> shift & Mask);
        auto to = static_cast<float>(b >> shift & Mask);
        // Each channel is mixed by itself so that none carries into the next. Adding 0.5 rounds:
        // halfway from 0 to 255 gives 128.
        mixed |= static_cast<uint32_t>(Mix(from, to, t) + 0.5f) << shift;
    }
    return mixed;
}

DrawnVertex Between(const DrawnVertex& a, const DrawnVertex& b, float t)
{
    // extra is not mixed but taken from a, so the corners of a triangle should share it.
    return {Mix(a.position, b.position, t), Mix(a.uv, b.uv, t), MixPacked<8>(a.color, b.color, t), a.extra,
            MixPacked<16>(a.part, b.part, t)};
}

} // namespace

// Keeps the side where the distance is not below 0.
template <class Distance> void TriangleClipper::CutAt(Distance distance)
{
    cut.clear();
    for (size_t i = 0; i < polygon.size(); ++i) {
        const DrawnVertex& from = polygon[i];
        const DrawnVertex& to = polygon[(i + 1) % polygon.size()];
        float before = distance(from.position);
        float after = distance(to.position);
        if (before >= 0)
            cut.push_back(from);
        // The signs differ here, so the divisor is never 0. Distances of 3 and -1 cut at 3 / 4 of
        // the way.
        if ((before >= 0) != (after >= 0))
            cut.push_back(Between(from, to, before / (before - after)));
    }
    std::swap(polygon, cut);
}

void TriangleClipper::ClipPolygon(const Rect& area)
{
    CutAt([&](Vec2 p) { return p.x - area.Left(); });
    CutAt([&](Vec2 p) { return area.Right() - p.x; });
    CutAt([&](Vec2 p) { return p.y - area.Bottom(); });
    CutAt([&](Vec2 p) { return area.Top() - p.y; });
}

void TriangleClipper::Clip(std::vector<DrawnVertex>& vertices, size_t firstVertex, std::vector<uint32_t>& indices,
                           size_t firstIndex, const Rect& area)
{
    // Copied first, because the vertices and indices are cut back before the results are appended.
    corners.clear();
    for (size_t i = firstIndex; i < indices.size(); ++i)
        corners.push_back(vertices[indices[i]]);
    vertices.resize(firstVertex);
    indices.resize(firstIndex);
    for (size_t i = 0; i < corners.size(); i += 3) {
        polygon.assign(corners.begin() + static_cast<ptrdiff_t>(i), corners.begin() + static_cast<ptrdiff_t>(i) + 3);
        ClipPolygon(area);
        auto first = static_cast<uint32_t>(vertices.size());
        vertices.insert(vertices.end(), polygon.begin(), polygon.end());
        // A fan around the first corner: 5 corners give 3 triangles, an empty polygon none.
        for (uint32_t corner = 2; corner < polygon.size(); ++corner)
            indices.insert(indices.end(), {first, first + corner - 1, first + corner});
    }
}
