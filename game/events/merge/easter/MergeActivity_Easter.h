#pragma once

#include "game/events/merge/period/MergeActivityBase.h"

// The Bunny Bakery: half of all boxes hold eggs. The first ones don't, so that there is something to merge.
class MergeActivity_Easter : public MergeActivityBase {
public:
    int GetGeneratePropId(Random& random) const override;
};
