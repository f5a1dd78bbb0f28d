#include "engine/render/Batcher.h"

#include <algorithm>
#include <cmath>

namespace {

using Cells = std::array<uint64_t, 8>;

bool Touch(const Cells& a, const Cells& b)
{
    uint64_t common = 0;
    for (size_t i = 0; i < a.size(); ++i)
        common |= a[i] & b[i];
    return common;
}

// Both packed and premultiplied, so each part is a simple product.
uint32_t Tinted(uint32_t color, const std::array<uint32_t, 4>& tint)
{
    uint32_t result = 0;
    for (int i = 0; i < 4; ++i) {
        uint32_t product = (color >> (8 * i) & 255) * tint[static_cast<size_t>(i)] + 128;
        result |= (product + (product >> 8)) >> 8 << (8 * i);
    }
    return result;
}

bool Contains(const Rect& outer, const Rect& inner)
{
    return inner.x >= outer.x && inner.y >= outer.y && inner.Right() <= outer.Right() && inner.Top() <= outer.Top();
}

} // namespace

void Batcher::Begin(const Rect& newView)
{
    view = newView;
    vertices.clear();
    used = 0;
}

Cells Batcher::CellsOf(const Rect& bounds) const
{
    auto cell = [](float part, int count) {
        return std::clamp(static_cast<int>(std::floor(part * static_cast<float>(count))), 0, count - 1);
    };
    int left = cell((bounds.x - view.x) / view.width, Columns);
    int right = cell((bounds.Right() - view.x) / view.width, Columns);
    int bottom = cell((bounds.y - view.y) / view.height, Rows);
    int top = cell((bounds.Top() - view.y) / view.height, Rows);
    uint64_t row = ((uint64_t{2} << right) - 1) & ~((uint64_t{1} << left) - 1);
    Cells cells{};
    for (int y = bottom; y <= top; ++y)
        cells[static_cast<size_t>(y) / 4] |= row << (y % 4 * Columns);
    return cells;
}

Batcher::Batch& Batcher::BatchFor(const Texture* texture, const Material* material, const Rect* clip,
                                  const Cells& cells)
{
    constexpr int FarthestBack = 24;
    for (int i = used - 1; i >= std::max(0, used - FarthestBack); --i) {
        Batch& batch = batches[static_cast<size_t>(i)];
        bool fits = batch.material == material && batch.isClipped == (clip != nullptr) &&
                    (!clip || batch.clip == *clip) &&
                    (batch.texture == texture || (!texture && batch.texture && batch.texture->whiteSpot));
        if (fits)
            return batch;
        if (Touch(batch.cells, cells))
            break;
    }
    if (used == static_cast<int>(batches.size()))
        batches.emplace_back();
    Batch& batch = batches[static_cast<size_t>(used++)];
    batch.texture = texture;
    batch.material = material;
    batch.isClipped = clip;
    batch.clip = clip ? *clip : Rect();
    batch.indices.clear();
    batch.cells = {};
    return batch;
}

void Batcher::Add(const Mesh& mesh, const Rect& meshBounds, const Matrix& toWorld, Color tint, const Material* material,
                  const Rect* clip)
{
    Rect bounds = toWorld.Bounds(meshBounds);
    if (tint.a <= 0 || mesh.indices.empty() || !bounds.Overlaps(view) || (clip && !clip->Overlaps(bounds)))
        return;
    if (clip && Contains(*clip, bounds))
        clip = nullptr;
    const Cells cells = CellsOf(bounds);
    const uint32_t packed = tint.Packed();
    const std::array<uint32_t, 4> parts{packed & 255, packed >> 8 & 255, packed >> 16 & 255, packed >> 24};
    const auto first = static_cast<uint32_t>(vertices.size());

    vertices.resize(vertices.size() + mesh.vertices.size());
    Vertex* out = vertices.data() + first;
    for (const Vertex& vertex : mesh.vertices) {
        out->position = toWorld * vertex.position;
        out->uv = vertex.uv;
        out->color = packed == 0xffffffff ? vertex.color : Tinted(vertex.color, parts);
        out->extra = vertex.extra;
        ++out;
    }
    for (const Mesh::Run& run : mesh.runs) {
        Batch& batch = BatchFor(run.texture, run.material ? run.material : material, clip, cells);
        for (size_t i = 0; i < cells.size(); ++i)
            batch.cells[i] |= cells[i];
        const uint16_t* index = mesh.indices.data() + run.firstIndex;
        size_t old = batch.indices.size();
        batch.indices.resize(old + static_cast<size_t>(run.indexCount));
        for (int i = 0; i < run.indexCount; ++i) {
            batch.indices[old + static_cast<size_t>(i)] = first + index[i];
            if (!run.texture && batch.texture)
                vertices[first + index[i]].uv = *batch.texture->whiteSpot;
        }
    }
}
