#pragma once

#include "engine/core/Fields.h"

#include <vector>

// What the guests of a day order: the odds of one thing or two, and of each rank in its line.
struct DRMergeTaskOrder {
    static constexpr const char* File = "MergeTaskOrder";
    int Id = 0;
    std::vector<float> CountWeights, GenerateWeights;

    FIELDS(DRMergeTaskOrder, void, Id, CountWeights, GenerateWeights)
};
