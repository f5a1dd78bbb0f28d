#pragma once

#include "engine/render/Mesh.h"

#include <array>
#include <cstdint>
#include <vector>

// Joins the runs of many meshes into few draw calls. A run goes to the last batch with its texture, material and
// clipping, provided that nothing drawn since lies over its place: who does not overlap may trade places.
class Batcher {
public:
    struct Batch {
        const Texture* texture = nullptr;
        const Material* material = nullptr;
        bool isClipped = false;
        Rect clip; // in the world
        std::vector<uint32_t> indices;
        std::array<uint64_t, 8> cells{}; // which parts of the view it touches
    };

    void Begin(const Rect& view);
    void Add(const Mesh& mesh, const Rect& meshBounds, const Matrix& toWorld, Color tint, const Material* material,
             const Rect* clip);

    const std::vector<Vertex>& Vertices() const { return vertices; }
    int BatchCount() const { return used; }
    const Batch& BatchAt(int index) const { return batches[static_cast<size_t>(index)]; }

private:
    static constexpr int Columns = 16;
    static constexpr int Rows = 32;

    std::array<uint64_t, 8> CellsOf(const Rect& bounds) const;
    Batch& BatchFor(const Texture* texture, const Material* material, const Rect* clip,
                    const std::array<uint64_t, 8>& cells);

    Rect view;
    std::vector<Vertex> vertices;
    std::vector<Batch> batches; // keep their memory from frame to frame
    int used = 0;
};
