#pragma once

#include "engine/render/Texture.h"

#include <string>
#include <vector>

// Pictures in rows on one sheet, so that several screens, or moments of a motion, are judged at a glance.
class PictureSheet {
public:
    void Add(Picture picture); // with four channels
    void BeginRow();
    void Save(const std::string& pngFile) const; // throws when it cannot be written

private:
    Picture Paint() const;

    std::vector<std::vector<Picture>> rows{1};
};
