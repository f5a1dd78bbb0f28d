#pragma once

#include "engine/render/Texture.h"

#include <string>

// A page as the game reads it: without loss, and quick to open rather than as small as can be.
std::string EncodePage(const Picture& page);
