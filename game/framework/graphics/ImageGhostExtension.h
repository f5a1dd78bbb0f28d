#pragma once

#include "engine/render/MeshEffect.h"
#include "engine/render/TriangleStream.h"

// Folds a graphic: one half of it shows the whole, the other its mirror image; or a quarter each. Only the half or the
// quarter has to be painted. The pivot must be in the middle.
class ImageGhostExtension : public MeshEffect {
public:
    INNER_ENUM(Type, Double = 0, Quad)

    void Modify(Mesh& mesh, const Rect& rect) override;
    Type GhostType() const { return ghostType; }
    void SetGhostType(Type type);

private:
    void ApplyGhost(TriangleStream& verts, Vec2 size) const;
    // Moves the left and right edges by x1 and x2, the top and bottom ones by y1 and y2. Unless it is the last pass,
    // leaves copies as they were behind them all, for the next one.
    static void ApplyGhostDouble(TriangleStream& verts, size_t start, size_t end, float x1, float y1, float x2,
                                 float y2, bool self);

    Type ghostType = Type::Double;

    FIELDS(ImageGhostExtension, MeshEffect, ghostType)
};
