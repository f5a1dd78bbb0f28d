#pragma once

#include "engine/render/Texture.h"

#include <functional>
#include <memory>
#include <string>

// A named part of an atlas page: where it lies, how large it is drawn, which empty edges were trimmed, and how far its
// corners reach when it is stretched.
struct SpriteData {
    std::string key;
    std::shared_ptr<const Texture> texture;
    Rect uv;         // in the page, 0 to 1, y down as in the file
    Vec2 size;       // in canvas units, with its empty edges
    Rect trimmed;    // the part of size that has pixels, from the lower left corner
    Margins margins; // of a nine-part sprite; all 0 for a simple one
};

// A picture to draw: a light handle, empty when nothing was found. Holding it keeps its atlas page loaded.
class Sprite {
public:
    Sprite() = default;
    Sprite(std::shared_ptr<const SpriteData> data) : data(std::move(data)) {}

    explicit operator bool() const { return data != nullptr; }
    const SpriteData* operator->() const { return data.get(); }
    const SpriteData& operator*() const { return *data; }
    bool operator==(const Sprite&) const = default;

    std::string ToText() const;         // its key: how layouts and saves write it
    bool SetText(std::string_view key); // loads it from the assets, here and now
    // Hands it over as soon as its page is in memory: at once, or in a later frame.
    static void Fetch(std::string_view key, const std::function<void(Sprite)>& take);

private:
    std::shared_ptr<const SpriteData> data;
};
