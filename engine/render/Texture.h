#pragma once

#include "engine/core/Geometry.h"

#include <cstdint>
#include <memory>
#include <vector>

// Pixels as they come from a file or a camera: rows from the top, colours premultiplied.
struct Picture {
    int width = 0;
    int height = 0;
    int channels = 4; // or 1: coverage or distance, for glyphs
    std::vector<uint8_t> pixels;
};

// A picture the graphics device can draw. Held by shared_ptr: sprites, materials and graphics that use it keep it.
class Texture {
public:
    explicit Texture(const Picture& picture, bool repeats = false);
    Texture(int width, int height, int channels); // empty, to be updated or drawn into
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return width; }
    int Height() const { return height; }
    int Channels() const { return channels; }
    void Update(int x, int y, const Picture& part);
    unsigned Name() const { return name; } // in the graphics device; 0 after it was lost, until restored

private:
    int width = 0;
    int height = 0;
    int channels = 4;
    unsigned name = 0;
};
