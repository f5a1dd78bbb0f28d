#pragma once

#include "levels/design/Picture.h"

// How a picture rises from the board.
enum class Relief {
    Dome,    // highest in the middle
    Plateau, // steep sides
    Rim,     // the middle lies low
    Crest,   // highest along the middle column
    Wings,   // highest at both sides
    Slope,   // from low at the bottom to high at the top
};

// The layers of a picture, the lowest first.
std::vector<std::vector<Place>> Raise(const Picture& picture, Relief relief, int layerCount);
