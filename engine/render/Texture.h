#pragma once

#include "engine/core/Geometry.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

// Pixels as they come from a file or a camera: rows from the top, colours premultiplied.
struct Picture {
    int width = 0;
    int height = 0;
    int channels = 4; // or 1: coverage or distance, for glyphs
    std::vector<uint8_t> pixels;
};

// A picture the graphics device can draw. Held by shared_ptr: sprites, materials and graphics that use it keep it.
// Without a device, as in tests of rules, it has a size and nothing else.
class Texture {
public:
    explicit Texture(const Picture& picture, bool repeats = false);
    Texture(int width, int height, int channels); // empty, to be updated or drawn into
    struct Gradually {};
    Texture(const Picture& picture, Gradually); // only as large as it: its rows follow
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return width; }
    int Height() const { return height; }
    int Channels() const { return channels; }
    void Update(int x, int y, const Picture& part);
    bool AddRows(const Picture& picture, int count); // the next ones; false when none are missing any more
    unsigned Name() const { return name; }           // in the graphics device
    bool IsOpaque() const { return isOpaque; }

    // A place where the page is white, so that plain rectangles can be drawn with it.
    std::optional<Vec2> whiteSpot;

    // How to get the pixels again after the device lost them. Textures without it come back empty.
    std::function<Picture()> source;

    static void MakeAll();   // anew, in the device that is there now
    static void ForgetAll(); // the device is gone

private:
    void Make(const Picture& picture);    // empty when it has no pixels
    void Allocate(const uint8_t* pixels); // null: they follow

    int width = 0;
    int height = 0;
    int channels = 4;
    int knownRows = 0; // of a picture that comes gradually
    bool repeats = false;
    bool isOpaque = false;
    unsigned name = 0;
};
