#pragma once

#include <string>

// Looks after the card album: takes what full sets pay, saves spare stars for the best chest, and buys the golden pack
// of the day once there is nothing else to spend coins on.
struct PersonAtAlbum {
    static std::string Act(); // says what was pressed; nothing: the album is not open, or there is nothing to do
};
