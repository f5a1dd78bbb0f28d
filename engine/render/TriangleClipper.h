#pragma once

#include "engine/render/DrawnVertex.h"

#include <vector>

// Cuts triangles off at the edges of an upright rectangle, so that what is clipped can be drawn together with what is
// not.
class TriangleClipper {
public:
    // Reworks the triangles from firstIndex on, whose vertices are those from firstVertex on.
    void Clip(std::vector<DrawnVertex>& vertices, size_t firstVertex, std::vector<uint32_t>& indices, size_t firstIndex,
              const Rect& area);

private:
    void ClipPolygon(const Rect& area);
    template <class Distance> void CutAt(Distance distance);

    std::vector<DrawnVertex> corners; // of all triangles, three each
    std::vector<DrawnVertex> polygon;
    std::vector<DrawnVertex> cut;
};
