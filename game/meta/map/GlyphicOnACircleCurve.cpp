/*
 * Bends laid-out text over the top of a circle by moving its mesh corners four at a time. The
 * middle of each letter is mapped onto the arc, and the corners are then set around that place
 * along the circle's own directions.
 */
#include "engine/render/MeshEffect.h"
#include "game/meta/map/Line2CirArcTransformator.h"

#include <cmath>
#include <span>

// Writes the text beside it along the top of a circle. Each letter keeps its shape and is turned as a whole.
class GlyphicOnACircleCurve : public MeshEffect {
public:
    void Modify(Mesh& mesh, const Rect& rect) override;

    float radius = 50;

    FIELDS(GlyphicOnACircleCurve, MeshEffect, radius)
};
COMPONENT(GlyphicOnACircleCurve)

void GlyphicOnACircleCurve::Modify(Mesh& mesh, const Rect&)
{
    constexpr size_t CornersOfALetter = 4;
    const Rect bounds = mesh.Bounds();
    if (bounds.width <= 0 || radius <= 0)
        return;
    // The circle's top is at the origin, and the middle of the text's width lands there.
    const Vec2 center{0, -radius};
    const Line2CirArcTransformator arc({bounds.x, 0}, {bounds.Right(), 0}, {center.x, center.y}, {0, 0});
    const std::span<Vertex> vertices = mesh.vertices;
    for (size_t first = 0; first + CornersOfALetter <= vertices.size(); first += CornersOfALetter) {
        const std::span<Vertex> letter = vertices.subspan(first, CornersOfALetter);
        const float middle = (letter[0].position.x + letter[2].position.x) / 2;
        const Vec2 place = arc.MapLinePoint({middle, 0});
        const Vec2 up = (place - center) / radius;
        for (Vertex& corner : letter) {
            const Vec2 own{corner.position.x - middle, corner.position.y};
            // Height becomes distance from the circle: with radius 50, a point at y = 10 in a
            // letter's middle ends 60 from the center.
            corner.position = place + Vec2{up.y, -up.x} * own.x + up * own.y;
        }
    }
}
