#pragma once

#include "engine/render/Gradient.h"
#include "engine/render/MeshEffect.h"
#include "engine/render/TriangleStream.h"

// A gradient whose inner colours show as well: cuts each quad of a graphic into a band for every two colours that
// follow each other.
class UIImageGradient : public MeshEffect {
public:
    void Modify(Mesh& mesh, const Rect& rect) override;

    Gradient gradientColor;
    bool isVertical = true; // from the bottom up, else from left to right
    bool isMultiplyTextColor = false;

private:
    struct Edge {
        Vertex first;
        Vertex second;
    };

    void ModifyVertices(TriangleStream& triangles) const;
    void Color(Vertex& vertex, float time) const;
    Vertex CreateVertexByTime(const Vertex& start, const Vertex& end, float time) const;

    FIELDS(UIImageGradient, MeshEffect, gradientColor, isVertical, isMultiplyTextColor)
};
