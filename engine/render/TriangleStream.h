#pragma once

#include "engine/render/Mesh.h"

#include <utility>
#include <vector>

// Three vertices for each triangle. A quad is six of them that go round from its lower left corner: lower left, upper
// left, upper right, upper right, lower right, lower left. For effects that cut and fold what a graphic draws.
using TriangleStream = std::vector<Vertex>;

TriangleStream TrianglesOf(const Mesh& mesh, const Mesh::Run& run);

// Lets the effect rework the triangles of each texture, and puts the result in the mesh's place.
template <class Rework> void ReworkTriangles(Mesh& mesh, Rework rework)
{
    Mesh reworked;
    reworked.hasOwnColors = mesh.hasOwnColors;
    for (const Mesh::Run& run : mesh.runs) {
        TriangleStream triangles = TrianglesOf(mesh, run);
        rework(triangles);
        reworked.Use(run.texture, run.material);
        reworked.AddTriangles(triangles);
    }
    mesh = std::move(reworked);
}
