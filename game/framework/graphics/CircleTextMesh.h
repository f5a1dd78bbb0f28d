#pragma once

#include "engine/render/MeshEffect.h"

// Bends the text beside it round the top of a circle.
class CircleTextMesh : public MeshEffect {
public:
    void Modify(Mesh& mesh, const Rect&) override { RingText(mesh); }
    void RingText(Mesh& textInfo) const;

    float radius = 300;

    FIELDS(CircleTextMesh, MeshEffect, radius)
};
