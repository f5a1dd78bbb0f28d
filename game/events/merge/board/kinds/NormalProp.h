#pragma once

#include "game/events/merge/board/Prop.h"

// Is there to be merged. With luck a merge brings something more, in a bubble.
class NormalProp : public Prop {
public:
    void OnGeneratedByMerge() override { BringBubble(); }
};
