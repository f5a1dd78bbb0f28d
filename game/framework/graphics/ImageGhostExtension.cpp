#include "game/framework/graphics/ImageGhostExtension.h"

COMPONENT(ImageGhostExtension)

void ImageGhostExtension::SetGhostType(Type type)
{
    if (std::exchange(ghostType, type) != type)
        RedrawGraphic();
}

void ImageGhostExtension::Modify(Mesh& mesh, const Rect& rect)
{
    ReworkTriangles(mesh, [&](TriangleStream& verts) { ApplyGhost(verts, rect.Size()); });
}

void ImageGhostExtension::ApplyGhost(TriangleStream& verts, Vec2 size) const
{
    const size_t n = verts.size();
    const float w = size.x;
    const float h = size.y;
    if (ghostType == Type::Double) {
        ApplyGhostDouble(verts, 0, n, 0, 0, -w / 2, 0, false);
        ApplyGhostDouble(verts, n, 2 * n, w, 0, -w / 2, 0, true);
        return;
    }
    ApplyGhostDouble(verts, 0, n, 0, 0, -w / 2, h / 2, false);
    ApplyGhostDouble(verts, n, 2 * n, w, 0, -w / 2, h / 2, false);
    ApplyGhostDouble(verts, 2 * n, 3 * n, 0, -h, -w / 2, h / 2, false);
    ApplyGhostDouble(verts, 3 * n, 4 * n, w, -h, -w / 2, h / 2, true);
}

void ImageGhostExtension::ApplyGhostDouble(TriangleStream& verts, size_t start, size_t end, float x1, float y1,
                                           float x2, float y2, bool self)
{
    for (size_t i = start; i < end; ++i) {
        if (!self)
            verts.push_back(Vertex(verts[i]));
        size_t corner = i % 6; // lower left, upper left, upper right, upper right, lower right, lower left
        bool isRight = corner >= 2 && corner <= 4;
        bool isTop = corner >= 1 && corner <= 3;
        verts[i].position += Vec2{isRight ? x2 : x1, isTop ? y1 : y2};
    }
}
