#pragma once

#include <string>

// Finds in a file what the game would stumble over: a level that goes wrong, a layout whose tags don't match, a text in
// no language. Throws with the place.
void CheckContent(const std::string& path, const std::string& text);
