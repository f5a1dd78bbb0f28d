/*
 * Gathers vertices and 16-bit indices and divides the indices into runs by texture and material.
 * Use opens a run and the adding methods lengthen the last one, so after Clear a call of Use has
 * to come before anything is added. With 16-bit indices one mesh can address 65536 vertices.
 */
#include "engine/render/Mesh.h"

void Mesh::Clear()
{
    vertices.clear();
    indices.clear();
    runs.clear();
    hasOwnColors = false;
}

void Mesh::Use(const Texture* texture, const Material* material)
{
    // Only the last run is compared, which keeps the drawing order: textures A, B, A give three
    // runs, not two.
    if (!runs.empty() && runs.back().texture == texture && runs.back().material == material)
        return;
    runs.push_back({texture, material, static_cast<int>(indices.size()), 0});
}

void Mesh::AddQuad(const Rect& place, const Rect& uv, uint32_t color, uint32_t extra)
{
    // Textures have their first row at the top, the world has y pointing up.
    AddQuad({{place.Min(), {uv.x, uv.y + uv.height}, color, extra},
             {{place.x, place.Top()}, {uv.x, uv.y}, color, extra},
             {{place.Right(), place.Top()}, {uv.x + uv.width, uv.y}, color, extra},
             {{place.Right(), place.y}, {uv.x + uv.width, uv.y + uv.height}, color, extra}});
}

void Mesh::AddQuad(const Vertex (&corners)[4])
{
    auto first = static_cast<uint16_t>(vertices.size());
    vertices.insert(vertices.end(), std::begin(corners), std::end(corners));
    // Both triangles share the diagonal from the first corner to the third: with four vertices
    // already there, the indices are 4, 5, 6 and 4, 6, 7.
    for (int corner : {0, 1, 2, 0, 2, 3})
        indices.push_back(static_cast<uint16_t>(first + corner));
    runs.back().indexCount += 6;
}

void Mesh::AddTriangles(const std::vector<Vertex>& corners)
{
    for (const Vertex& corner : corners) {
        indices.push_back(static_cast<uint16_t>(vertices.size()));
        vertices.push_back(corner);
    }
    runs.back().indexCount += static_cast<int>(corners.size());
}

Rect Mesh::Bounds() const
{
    if (vertices.empty())
        return {};
    // Starts from a real vertex, not from zero, so that a mesh far from the origin does not get
    // bounds that reach back to it.
    Vec2 min = vertices.front().position;
    Vec2 max = min;
    for (const Vertex& vertex : vertices) {
        min = {std::min(min.x, vertex.position.x), std::min(min.y, vertex.position.y)};
        max = {std::max(max.x, vertex.position.x), std::max(max.y, vertex.position.y)};
    }
    return {min.x, min.y, max.x - min.x, max.y - min.y};
}
