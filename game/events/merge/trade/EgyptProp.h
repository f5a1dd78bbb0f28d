#pragma once

#include "game/events/merge/board/kinds/GeneratorProp.h"

// Of the treasure that all gifts of a trade lead to. Each first of them is a stage of the event, merges bring something
// besides, and the last one is full of prizes.
class EgyptProp : public GeneratorProp {
public:
    void OnGeneratedByMerge() override;
};
