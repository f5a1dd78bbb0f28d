#pragma once

#include "levels/design/Curve.h"
#include "levels/design/Picture.h"

#include <cstdint>

// A picture alone, a picture that hides another, or an emblem on a plate.
struct Motif {
    const Picture* picture = nullptr;
    const Picture* top = nullptr;
    bool isEmblem = false;
};

// What is in the art folder.
struct Gallery {
    std::vector<Picture> pictures;
    std::vector<Picture> emblems;
    std::vector<Picture> plates;
    std::map<std::string, Motif> chosen; // by the level's file

    explicit Gallery(const std::filesystem::path& folder);
};

// One for each level of a folder. Nothing returns before people have forgotten it.
std::vector<Motif> ChooseMotifs(const Gallery& gallery, const std::string& folder, const std::vector<Stage>& stages,
                                uint64_t seed);
