#pragma once

#include "engine/render/Texture.h"
#include "engine/text/Font.h"

// How far each pixel is from the edge of a letter: half is on it, more is inside, and the range ends `reach` pixels to
// either side. The picture is larger than the letter by as much all round.
Picture DistanceField(const Font::Bitmap& letter, int reach);
