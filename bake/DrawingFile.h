#pragma once

#include "engine/render/Texture.h"

#include <filesystem>

// An SVG drawing as a premultiplied picture, so many times larger than it says. On any thread.
Picture ReadDrawing(const std::filesystem::path& svg, float times);
