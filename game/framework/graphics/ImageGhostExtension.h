#pragma once

#include "engine/render/MeshEffect.h"
#include "engine/render/TriangleStream.h"

// Folds a graphic: one half of it shows the whole, the other its mirror image; or a quarter each. Only the half or the
// quarter has to be painted.
class ImageGhostExtension : public MeshEffect {
public:
    INNER_ENUM(Type, Double = 0, Quad)

    void Modify(Mesh& mesh, const Rect& rect) override;
    Type GhostType() const { return ghostType; }
    void SetGhostType(Type type);

private:
    void ApplyGhost(TriangleStream& verts, const Rect& rect) const;

    Type ghostType = Type::Double;

    FIELDS(ImageGhostExtension, MeshEffect, ghostType)
};
