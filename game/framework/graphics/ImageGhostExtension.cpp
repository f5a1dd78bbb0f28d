/*
 * Shrinks the painted triangles towards an edge or a corner of the rect and repeats them mirrored
 * on the other side. Double gives two copies side by side, Quad four.
 */
#include "game/framework/graphics/ImageGhostExtension.h"

COMPONENT(ImageGhostExtension)

void ImageGhostExtension::SetGhostType(Type type)
{
    if (std::exchange(ghostType, type) != type)
        RedrawGraphic();
}

void ImageGhostExtension::Modify(Mesh& mesh, const Rect& rect)
{
    ReworkTriangles(mesh, [&](TriangleStream& verts) { ApplyGhost(verts, rect); });
}

// By place and not by corner: a picture with empty edges does not reach the sides.
void ImageGhostExtension::ApplyGhost(TriangleStream& verts, const Rect& rect) const
{
    // Takes the triangles out and leaves verts empty, so the copies replace the original.
    const TriangleStream painted = std::exchange(verts, {});
    const int rows = ghostType == Type::Quad ? 2 : 1;
    for (int row = 0; row < rows; ++row)
        for (bool isRight : {false, true})
            for (Vertex vertex : painted) {
                // Half the distance from the left and from the top. In a rect from 0 to 200, x =
                // 40 gives an inset of 20, so the copies lie at 20 and 180.
                const Vec2 inset = Vec2{vertex.position.x - rect.x, rect.Top() - vertex.position.y} / 2;
                vertex.position.x = isRight ? rect.Right() - inset.x : rect.x + inset.x;
                if (rows == 2)
                    vertex.position.y = row == 0 ? rect.Top() - inset.y : rect.y + inset.y;
                verts.push_back(vertex);
            }
}
