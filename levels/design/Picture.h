#pragma once

#include "levels/design/Sketch.h"

#include <filesystem>
#include <string>
#include <vector>

// A drawing in tiles, as art/pictures.txt explains it.
struct Picture {
    struct Dot {
        Place place;
        char sign;
    };
    std::string name;
    std::vector<Dot> dots;
    int height = 0; // in rows of tiles
    int width = 0;
    std::string hides; // the picture that surprises people below this one
    int suits = Attach::None;

    bool IsSymmetric() const;
};

// Rows of signs, each centred by itself, as dots around the middle of the board.
std::vector<Picture::Dot> DotsOf(const std::vector<std::string>& rows);

std::vector<Picture> ReadPictures(const std::filesystem::path& file);
