#pragma once

#include "engine/render/Texture.h"

// A part of a picture, in pixels from its upper left corner.
struct PictureBounds {
    int left = 0, top = 0, right = 0, bottom = 0;
    int Width() const { return right - left; }
    int Height() const { return bottom - top; }
};

// What is done to pictures before they are sprites. All of it takes and gives premultiplied ones.
PictureBounds VisiblePart(const Picture& picture); // a pixel when there is nothing to see
Picture Crop(const Picture& picture, const PictureBounds& part);
Picture Scaled(Picture picture, float scale);
Picture Turned(const Picture& from, float degrees); // to the left, on a canvas that holds all of it
void Mirror(Picture& picture);
void Lay(Picture& canvas, const Picture& layer, int left, int top); // on top of what is there
void Premultiply(Picture& picture);
