/*
 * Bends a flat mesh round a circle whose middle lies one radius below the average of the vertices.
 */
#include "game/framework/graphics/CircleTextMesh.h"

#include <cmath>

COMPONENT(CircleTextMesh)

void CircleTextMesh::RingText(Mesh& textInfo) const
{
    if (textInfo.vertices.empty() || radius == 0)
        return;
    Vec2 center;
    for (const Vertex& vertex : textInfo.vertices)
        center += vertex.position;
    center = center / static_cast<float>(textInfo.vertices.size());

    Vec2 middle{center.x, center.y - radius}; // of the circle
    for (Vertex& vertex : textInfo.vertices) {
        // The distance along the line becomes a distance along the arc: with a radius of 300, x =
        // 150 gives 0.5 radians.
        float angle = vertex.position.x / radius; // clockwise from the top
        // The height is kept as distance from the middle, so the tops of letters spread wider than
        // their feet.
        float distance = vertex.position.y - middle.y;
        vertex.position = middle + Vec2{std::sin(angle), std::cos(angle)} * distance;
    }
}
