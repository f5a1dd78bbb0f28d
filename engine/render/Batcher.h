#pragma once

#include "engine/render/Coverage.h"
#include "engine/render/Halo.h"
#include "engine/render/Mesh.h"
#include "engine/render/TriangleClipper.h"

#include <cstdint>
#include <vector>

// Joins the runs of many meshes into few draw calls. A run goes to the earliest batch that draws with its texture and
// material, provided that nothing drawn since lies over its place: who does not overlap may trade places.
class Batcher {
public:
    struct Batch {
        const Texture* texture = nullptr;
        const Material* material = nullptr;
        bool isOpaque = false; // hides all that is behind it
        std::vector<DrawnVertex> vertices;
        std::vector<uint32_t> indices;
        Coverage covered;
    };

    void Begin(const Rect& view);
    void Add(const Mesh& mesh, const Rect& meshBounds, const Matrix& toWorld, Color tint, const Material* material,
             const Rect* clip);

    int BatchCount() const { return used; }
    const Batch& BatchAt(int index) const { return batches[static_cast<size_t>(index)]; }

private:
    // How a mesh stands in the view: the same for all its runs.
    struct Placing {
        const Mesh& mesh;
        const Rect& meshBounds;
        Matrix toWorld;
        const Rect* clip;
        uint32_t tint;
        bool isSilhouette = false;
        Coverage::Area area;
    };

    bool Place(Placing& placing) const; // false: not to be seen
    void AddHalo(Placing placing, const Material& material);
    void AddRuns(const Placing& placing, const Material* material);
    void AddRun(const Mesh::Run& run, const Placing& placing, const Material* material);
    Batch& BatchFor(const Texture* texture, const Material* material, bool isOpaque, const Coverage::Area& area);
    static bool CanShare(const Batch& batch, const Texture* texture);
    static void GiveTexture(Batch& plain, const Texture& texture);
    Batch& NewBatch(const Texture* texture, const Material* material, bool isOpaque);
    static void AddVertices(Batch& batch, const Mesh::Run& run, const Placing& placing);

    Rect view;
    std::vector<Batch> batches; // keep their memory from frame to frame
    int used = 0;
    TriangleClipper clipper;
    Halo halo;
};
