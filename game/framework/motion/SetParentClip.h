#pragma once

#include "game/framework/motion/SetParentBehaviour.h"

// From when to when an object of a timeline belongs to another parent. Written "0.5 1.5 Board", and "0.5 1.5 Board
// local" when it keeps its place within the parent and not in the world.
class SetParentClip {
public:
    SetParentBehaviour CreatePlayable(const Placed& owner) const; // finds the parent below the owner

    float start = 0;
    float end = 0;
    std::string targetParent;
    bool worldPositionStays = true;

    std::string ToText() const;
    bool SetText(std::string_view text);
};
