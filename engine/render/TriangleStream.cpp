/*
 * Writes a run's indexed triangles out as plain vertices, turning the second half of a quad.
 */
#include "engine/render/TriangleStream.h"

TriangleStream TrianglesOf(const Mesh& mesh, const Mesh::Run& run)
{
    TriangleStream stream;
    stream.reserve(static_cast<size_t>(run.indexCount));
    auto add = [&](int index) { stream.push_back(mesh.vertices[mesh.indices[static_cast<size_t>(index)]]); };
    for (int i = run.firstIndex; i < run.firstIndex + run.indexCount; i += 3) {
        const uint16_t* index = &mesh.indices[static_cast<size_t>(i)];
        // Indices 0 1 2, 0 2 3 become 0 1 2, 2 3 0. Only odd triangles are tested, so index[-3]
        // exists.
        bool closesQuad = (i - run.firstIndex) % 2 == 1 && index[0] == index[-3] && index[1] == index[-1];
        for (int corner : {0, 1, 2})
            add(i + (closesQuad ? (corner + 1) % 3 : corner));
    }
    return stream;
}
