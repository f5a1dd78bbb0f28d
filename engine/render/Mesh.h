#pragma once

#include "engine/core/Geometry.h"
#include "engine/render/Material.h"
#include "engine/render/Texture.h"

#include <cstdint>
#include <memory>
#include <vector>

struct Vertex {
    Vec2 position;
    Vec2 uv;
    uint32_t color = 0xffffffff; // premultiplied
    uint32_t extra = 0;          // two 16-bit numbers for the shader: of text, where its edge lies and how steep it is
};

// Triangles in the coordinates of one object, in drawing order, as runs that share a texture and a material. A graphic
// fills one when it changed, mesh effects may rework it, the renderer draws it until the next change.
class Mesh {
public:
    struct Run {
        const Texture* texture = nullptr;   // null: plain colour
        const Material* material = nullptr; // null: the plain sprite shader
        int firstIndex = 0;
        int indexCount = 0;
    };

    std::vector<Vertex> vertices;
    std::vector<uint16_t> indices;
    std::vector<Run> runs;
    bool hasOwnColors = false; // the graphic's colour does not tint it; groups still fade it

    void Clear();
    void Use(const Texture* texture, const Material* material = nullptr); // for all that is added from here on
    void AddQuad(const Rect& place, const Rect& uv, uint32_t color, uint32_t extra = 0);
    void AddQuad(const Vertex (&corners)[4]);              // lower left, upper left, upper right, lower right
    void AddTriangles(const std::vector<Vertex>& corners); // three for each
    Rect Bounds() const;
};
