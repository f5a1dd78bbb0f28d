#pragma once

#include <string>

// Draws letters beside the game, as texts and titles of the language will show them, so that no frame has to.
void PrepareLetters(const std::u32string& letters);
