#pragma once

#include "game/events/merge/board/kinds/GeneratorProp.h"

// Holds things, and is free as soon as it can be seen.
class MakeupGeneratorProp : public GeneratorProp {
public:
    bool KeepsWeb() const override { return false; }
};
