#pragma once

#include "engine/core/Fields.h"

// How often a merge that makes a prop brings a key, too.
struct DRMergeAdditionalKey {
    static constexpr const char* File = "MergeAdditionalOutput_Key";
    int Id = 0;
    int Weight = 0; // in percent

    FIELDS(DRMergeAdditionalKey, void, Id, Weight)
};
