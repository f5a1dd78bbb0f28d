#pragma once

#include "game/events/seasonal/frog/FrogLeafManager.h"

// A part of the pond with its leaves: two at the near bank, three in each other part.
class FrogJumpScrollPanel : public Component {
public:
    void Init(int index); // from 0 at the near bank
    void OnReset();

private:
    std::vector<Ref<FrogLeafManager>> LeafManagers;

    FIELDS(FrogJumpScrollPanel, Component, LeafManagers)
};
