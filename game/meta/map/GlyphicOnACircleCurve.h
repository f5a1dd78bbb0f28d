#pragma once

#include "engine/render/MeshEffect.h"

// Writes the text beside it along the top of a circle. Each letter keeps its shape and is turned as a whole.
class GlyphicOnACircleCurve : public MeshEffect {
public:
    void Modify(Mesh& mesh, const Rect& rect) override;

    float radius = 50;

    FIELDS(GlyphicOnACircleCurve, MeshEffect, radius)
};
