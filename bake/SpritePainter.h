#pragma once

#include "bake/BakeCache.h"
#include "bake/SpriteList.h"
#include "engine/render/Texture.h"

#include <filesystem>
#include <map>
#include <string>

// A finished sprite: its pixels without empty edges, and what it takes to draw it.
struct PaintedSprite {
    std::string key;
    Picture picture; // premultiplied
    Vec2 size;       // in canvas units, with its empty edges
    Vec2 trimmed;    // where the pixels begin, from the lower left
    Margins margins;
};

// Paints sprites from our own drawings and from packaged pictures, a pixel for each canvas unit.
class SpritePainter {
public:
    SpritePainter(std::vector<std::filesystem::path> art, const std::filesystem::path& packages, BakeCache& cache);
    PaintedSprite Paint(const SpriteSource& sprite) const; // on any thread

    // All that its look depends on, as text; hashes keeps those of the pictures.
    std::string Recipe(const SpriteSource& sprite, std::map<std::string, std::string>& hashes) const;

private:
    static bool IsDrawing(const std::string& source);
    std::filesystem::path FileOf(const std::string& source) const;
    Picture Load(const std::string& source, float zoom = 1) const; // only drawings can be zoomed
    Picture Fit(Picture picture, const SpriteLayer& layer, Vec2 room) const;
    PaintedSprite PaintTilePicture(const SpriteSource& sprite) const;
    PaintedSprite PaintLayers(const SpriteSource& sprite) const;

    std::vector<std::filesystem::path> art; // folders of drawings
    std::filesystem::path pictures;
};
