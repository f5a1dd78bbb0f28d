#pragma once

#include "engine/render/Mesh.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/RichText.h"
#include "engine/text/TextStyle.h"

#include <vector>

// Draws letters into a mesh: the outlines and lips of all of them, then the faces. Otherwise an outline would cut the
// letter next to it, and in Arabic and Hindi they are joined.
class TextPainter {
public:
    struct Letter {
        const AtlasGlyph* picture; // null: none, as for a sprite
        const RichSpan* span;
        Vec2 pen; // where it stands on the line
        float size;
        float advance;
        float growth = 0; // of its edges, in ems
        Vec2 shift;       // and the rest: what an effect does to it
        float rotation = 0;
        float scale = 1;
        Color color;
    };

    TextPainter(Mesh& mesh, const TextStyle& style) : mesh(mesh), style(style) {}
    void Draw(const std::vector<Letter>& letters);

private:
    // Which part of a letter: how far beyond its edge, how much lower, in ems, and in which colours.
    struct Coat {
        float growth;
        float drop;
        float softness;
        Color top;
        Color bottom;
    };

    void DrawOutlines(const Letter& letter);
    void DrawFace(const Letter& letter);
    void DrawSprite(const Letter& letter);
    void DrawStrikes(const std::vector<Letter>& letters);
    void DrawBar(const Letter& first, float right);
    void Cut(const Letter& letter, const Coat& coat);
    void AddQuad(const Letter& letter, const Rect& place, const Rect& uv, const Coat& coat, uint32_t edge);

    Mesh& mesh;
    const TextStyle& style;
};
