/*
 * Turns meshes into batches of world-space triangles, tinted and clipped on the processor. Add
 * lets Place discard what is out of view, then AddRuns takes each run to AddRun, which finds a
 * batch through BatchFor and fills it with AddVertices. Silhouettes for a halo take the same path
 * ahead of their mesh. Meshes must be added from back to front, as that order decides what may be
 * joined, and Begin must come before the first of a frame.
 */
#include "engine/render/Batcher.h"

#include "engine/render/Camera.h"

#include <algorithm>

namespace {

constexpr uint32_t White = 0xffffffff;
constexpr uint32_t AlphaBits = 0xff000000;

// Both packed and premultiplied, so each part is a simple product.
uint32_t Tinted(uint32_t color, uint32_t tint)
{
    uint32_t result = 0;
    for (int shift = 0; shift < 32; shift += 8) {
        // Divides by 255 with rounding and without a division: 128 * 128 gives 64, and 255 leaves
        // the other factor unchanged.
        uint32_t product = (color >> shift & 255) * (tint >> shift & 255) + 128;
        result |= (product + (product >> 8)) >> 8 << shift;
    }
    return result;
}

uint32_t WhiteOf(uint32_t color) // as transparent as it
{
    // Copies alpha into all four bytes, which is premultiplied white: an alpha of 0x80 gives
    // 0x80808080.
    return (color >> 24) * 0x01010101u;
}

uint32_t PartOf(Vec2 position, const Rect& bounds)
{
    auto part = [](float from, float length) {
        // Each axis gets 16 bits, x the lower and y the upper: the middle is 32767. A side without
        // length gives 0 instead of a division by zero.
        return length > 0 ? static_cast<uint32_t>(std::clamp(from / length, 0.0f, 1.0f) * 65535) : 0;
    };
    return part(position.x - bounds.x, bounds.width) | part(position.y - bounds.y, bounds.height) << 16;
}

// Letters stay sharp in an object that is scaled: the larger they are, the steeper is their edge.
uint32_t Steepened(uint32_t extra, float scale)
{
    // The upper half of extra is the steepness, capped so that it still fits 16 bits: 1000 at
    // scale 2 becomes 2000. The lower half passes through.
    const float steepness = std::min(static_cast<float>(extra >> 16) * scale, 65535.0f);
    return (extra & 0xffff) | static_cast<uint32_t>(steepness) << 16;
}

bool Contains(const Rect& outer, const Rect& inner)
{
    return inner.x >= outer.x && inner.y >= outer.y && inner.Right() <= outer.Right() && inner.Top() <= outer.Top();
}

bool IsOpaque(const Mesh& mesh, const Texture* texture, uint32_t tint)
{
    // Alpha is the top byte, so one comparison tells whether it is full. All vertices of the mesh
    // are checked, so a single translucent one makes every run count as not opaque.
    return (!texture || texture->IsOpaque()) && tint >= AlphaBits &&
           std::all_of(mesh.vertices.begin(), mesh.vertices.end(),
                       [](const Vertex& v) { return v.color >= AlphaBits; });
}

} // namespace

void Batcher::Begin(const Rect& newView)
{
    view = newView;
    // The batches stay, with their old contents, until NewBatch takes them again and empties them.
    used = 0;
}

void Batcher::Add(const Mesh& mesh, const Rect& meshBounds, const Matrix& toWorld, Color tint, const Material* material,
                  const Rect* clip)
{
    Placing placing{mesh, meshBounds, toWorld, clip, tint.Packed()};
    if (tint.a <= 0)
        return;
    if (material && Halo::IsMadeBy(*material)) {
        // The halo goes in first and so lies behind. It works on a copy of placing, and the mesh
        // itself then follows without this material.
        AddHalo(placing, *material);
        material = nullptr;
    }
    if (Place(placing))
        AddRuns(placing, material);
}

bool Batcher::Place(Placing& placing) const
{
    Rect bounds = placing.toWorld.Bounds(placing.meshBounds);
    if (!bounds.Overlaps(view))
        return false;
    // A clip that cuts nothing off is dropped, which spares the clipper its work.
    if (placing.clip && Contains(*placing.clip, bounds))
        placing.clip = nullptr;
    if (placing.clip) {
        if (!placing.clip->Overlaps(bounds))
            return false;
        bounds = bounds.Intersection(*placing.clip);
    }
    // Taken from what is left after clipping, so hidden parts do not keep other runs from being
    // joined.
    placing.area = Coverage::AreaOf(bounds, view);
    return true;
}

void Batcher::AddHalo(Placing placing, const Material& material)
{
    halo.Fill(material);
    placing.isSilhouette = true;
    // Only the transparency of the object's tint reaches the halo, not its hue.
    placing.tint = Tinted(halo.CopyColor().Packed(), WhiteOf(placing.tint));
    const Matrix middle = placing.toWorld;
    const Rect* clip = placing.clip;
    for (Vec2 offset : halo.Offsets()) {
        // Offsets are in the mesh's own units and so grow and turn with it: at scale 2 and x =
        // 100, an offset of 3 puts the copy at 106.
        Vec2 moved = middle * offset;
        placing.toWorld.tx = moved.x;
        placing.toWorld.ty = moved.y;
        // Place may have dropped the clip for the copy before, and this one may need it.
        placing.clip = clip;
        if (Place(placing))
            AddRuns(placing, &Halo::Silhouette());
    }
}

void Batcher::AddRuns(const Placing& placing, const Material* material)
{
    for (const Mesh::Run& run : placing.mesh.runs)
        if (run.indexCount > 0)
            AddRun(run, placing, run.material && !placing.isSilhouette ? run.material : material);
}

void Batcher::AddRun(const Mesh::Run& run, const Placing& placing, const Material* material)
{
    // Light is added by colours that cover nothing, so it needs no material of its own.
    const bool isLight = material && material->Shader() == "Add";
    if (isLight)
        material = nullptr;
    // With light the material is null by now, so isLight must be asked as well.
    const bool isOpaque = !material && !isLight && IsOpaque(placing.mesh, run.texture, placing.tint);
    Batch& batch = BatchFor(run.texture, material, isOpaque, placing.area);
    batch.covered.Add(placing.area);

    const size_t firstVertex = batch.vertices.size();
    const size_t firstIndex = batch.indices.size();
    AddVertices(batch, run, placing);
    // Done after tinting, so a fading tint has already dimmed the colours by its alpha.
    if (isLight)
        for (size_t i = firstVertex; i < batch.vertices.size(); ++i)
            batch.vertices[i].color &= ~AlphaBits;
    // Starts at the sizes noted above, as the batch may hold triangles of other meshes that have
    // their own clip or none.
    if (placing.clip)
        clipper.Clip(batch.vertices, firstVertex, batch.indices, firstIndex, *placing.clip);
}

Batcher::Batch& Batcher::BatchFor(const Texture* texture, const Material* material, bool isOpaque,
                                  const Coverage::Area& area)
{
    Batch* earliest = nullptr; // the further back a run goes, the fewer batches it parts from each other
    for (int i = used - 1; i >= 0; --i) {
        Batch& batch = batches[static_cast<size_t>(i)];
        // An opaque run may join a batch that is not opaque, but never the other way round, or
        // isOpaque would no longer hold.
        if (batch.material == material && (isOpaque || !batch.isOpaque) && CanShare(batch, texture))
            earliest = &batch;
        // Asked after the match: joining the touched batch itself still paints on top of it, but
        // going further back would slip underneath.
        if (batch.covered.Touches(area))
            break;
    }
    if (!earliest)
        return NewBatch(texture, material, isOpaque && texture);
    if (!earliest->texture && texture)
        GiveTexture(*earliest, *texture);
    return *earliest;
}

// Plain colours are drawn with any picture that has a white spot, whoever comes first.
bool Batcher::CanShare(const Batch& batch, const Texture* texture)
{
    const Texture* picture = texture ? texture : batch.texture;
    // If both are null the first comparison already holds, so picture is not null where its white
    // spot is read.
    return batch.texture == texture || ((!batch.texture || !texture) && picture->whiteSpot);
}

void Batcher::GiveTexture(Batch& plain, const Texture& texture)
{
    plain.texture = &texture;
    // Until now the batch held only plain runs, so every vertex can be pointed at the white spot.
    for (DrawnVertex& vertex : plain.vertices)
        vertex.uv = *texture.whiteSpot;
}

Batcher::Batch& Batcher::NewBatch(const Texture* texture, const Material* material, bool isOpaque)
{
    if (used == static_cast<int>(batches.size()))
        batches.emplace_back();
    Batch& batch = batches[static_cast<size_t>(used++)];
    batch.texture = texture;
    batch.material = material;
    batch.isOpaque = isOpaque;
    batch.vertices.clear();
    batch.indices.clear();
    batch.covered.Clear();
    return batch;
}

void Batcher::AddVertices(Batch& batch, const Mesh::Run& run, const Placing& placing)
{
    const uint16_t* indices = placing.mesh.indices.data() + run.firstIndex;
    // Needs at least one index, which AddRuns makes sure of. Everything between lowest and highest
    // is copied, even vertices the run does not use.
    const auto [lowest, highest] = std::minmax_element(indices, indices + run.indexCount);
    const Vertex* vertices = placing.mesh.vertices.data();
    const bool isPlain = !run.texture && batch.texture;
    const bool isText = run.texture && run.texture->Channels() == 1;
    // Measured along the mesh's vertical axis only, so stretching it sideways leaves the letters'
    // edges as they are.
    const float scale = placing.toWorld.Direction({0, Camera::UnitsPerWorldUnit}).Length();
    const auto first = static_cast<uint32_t>(batch.vertices.size());

    batch.vertices.resize(first + *highest - *lowest + 1u);
    DrawnVertex* out = batch.vertices.data() + first;
    for (const Vertex* vertex = vertices + *lowest; vertex <= vertices + *highest; ++vertex, ++out) {
        out->position = placing.toWorld * vertex->position;
        out->uv = isPlain ? *batch.texture->whiteSpot : vertex->uv;
        const uint32_t color = placing.isSilhouette ? WhiteOf(vertex->color) : vertex->color;
        out->color = placing.tint == White ? color : Tinted(color, placing.tint);
        out->extra = isText ? Steepened(vertex->extra, scale) : vertex->extra;
        // Measured before toWorld, so a material sees the same place in the mesh however the
        // object is moved or turned.
        if (batch.material)
            out->part = PartOf(vertex->position, placing.meshBounds);
    }
    // With 10 vertices there already and a lowest index of 4, the shift is 6 and index 5 becomes
    // 11. If first is the smaller, the unsigned difference wraps, and adding the index wraps it
    // back.
    const uint32_t shift = first - *lowest;
    const size_t old = batch.indices.size();
    batch.indices.resize(old + static_cast<size_t>(run.indexCount));
    std::transform(indices, indices + run.indexCount, batch.indices.begin() + static_cast<ptrdiff_t>(old),
                   [shift](uint16_t index) { return index + shift; });
}
