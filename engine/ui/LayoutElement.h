#pragma once

#include "engine/scene/Component.h"

// What its object asks of the layout group above it. Call Rebuild of that group after changing it.
class LayoutElement : public Component {
public:
    Vec2 minSize;
    Vec2 preferredSize; // 0: the object's own
    Vec2 share;         // of the room that is left, where a group stretches
    bool isIgnored = false;

    FIELDS(LayoutElement, Component, minSize, preferredSize, share, isIgnored)
};
