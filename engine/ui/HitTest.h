#pragma once

#include "engine/core/Geometry.h"
#include "engine/core/Ref.h"

#include <vector>

class Graphic;

// The graphics that take taps at a point of the world, the topmost first: the drawing order, read backwards. The one a
// finger holds counts as wide as it was when the finger came down, since a pressed button shrinks away from its edge.
std::vector<Ref<Graphic>> GraphicsAt(Vec2 world, const Graphic* held = nullptr);
