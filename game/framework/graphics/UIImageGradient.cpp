/*
 * Lays a gradient of several colours over a mesh. Modify has the mesh reworked as triangles, and
 * ModifyVertices takes them six vertices to a quad, cuts each quad once for every key between the
 * first and the last, and emits the bands in place of the original. Color then decides whether the
 * gradient tints a vertex or replaces its colour.
 */
#include "game/framework/graphics/UIImageGradient.h"

#include "game/framework/graphics/UIImageGradientBase.h"

#include <algorithm>

COMPONENT(UIImageGradient)

namespace {

uint32_t MixPacked(uint32_t a, uint32_t b, float t)
{
    uint32_t mixed = 0;
    // Each 8-bit channel is mixed by itself, so none carries into the next. Adding 0.5 rounds:
    // halfway between 10 and 13 is 11.5, which becomes 12.
    for (int shift = 0; shift < 32; shift += 8) {
        float channel = Mix(static_cast<float>(a >> shift & 255), static_cast<float>(b >> shift & 255), t);
        mixed |= static_cast<uint32_t>(channel + 0.5f) << shift;
    }
    return mixed;
}

} // namespace

void UIImageGradient::Modify(Mesh& mesh, const Rect&)
{
    ReworkTriangles(mesh, [this](TriangleStream& triangles) { ModifyVertices(triangles); });
    // Tells the mesh that its colours are its own when the gradient replaces them instead of
    // tinting.
    mesh.hasOwnColors = !isMultiplyTextColor;
}

void UIImageGradient::ModifyVertices(TriangleStream& triangles) const
{
    const std::vector<Gradient::Key>& keys = gradientColor.Keys();
    TriangleStream bands;
    auto emit = [&](const Edge& from, const Edge& to) {
        // Two triangles in the same corner order as the quads that come in, with the shared
        // corners repeated.
        bands.insert(bands.end(), {from.first, from.second, to.second, to.second, to.first, from.first});
    };
    // Relies on six vertices to a quad, where 2 and 3 are the same corner, as are 5 and 0.
    for (size_t i = 0; i + 5 < triangles.size(); i += 6) {
        const Vertex* quad = &triangles[i];
        // An edge is a pair of corners, and first and second must run along the same sides in
        // start and end, or the bands would cross over.
        Edge start = isVertical ? Edge{quad[0], quad[4]} : Edge{quad[0], quad[1]};
        Edge end = isVertical ? Edge{quad[1], quad[2]} : Edge{quad[4], quad[3]};
        // The first key colours the starting edge and the last one the far edge, whatever their
        // times. Keys at 0, 0.5 and 1 cut the quad in the middle and give two bands, 12 vertices.
        for (size_t k = 0; k < keys.size(); ++k) {
            if (k == 0) {
                Color(start.first, keys[k].time);
                Color(start.second, keys[k].time);
            } else if (k + 1 < keys.size()) {
                Edge cut{CreateVertexByTime(start.first, end.first, keys[k].time),
                         CreateVertexByTime(start.second, end.second, keys[k].time)};
                emit(start, cut);
                // The next band begins where this one ended, so no gap opens between them.
                start = cut;
            } else {
                Color(end.first, keys[k].time);
                Color(end.second, keys[k].time);
                emit(start, end);
            }
        }
    }
    triangles = std::move(bands);
}

void UIImageGradient::Color(Vertex& vertex, float time) const
{
    uint32_t color = gradientColor.At(time).Packed();
    vertex.color = isMultiplyTextColor ? UIImageGradientBase::Multiply(vertex.color, color) : color;
}

Vertex UIImageGradient::CreateVertexByTime(const Vertex& start, const Vertex& end, float time) const
{
    // Keeps the new vertex between the two ends. From x = 0 to x = 80, a time of 0.25 gives 20.
    // The extra data is taken from the start and not mixed.
    float t = std::clamp(time, 0.0f, 1.0f);
    Vertex vertex{Mix(start.position, end.position, t), Mix(start.uv, end.uv, t), MixPacked(start.color, end.color, t),
                  start.extra};
    Color(vertex, time);
    return vertex;
}
