#pragma once

#include "engine/core/Random.h"

#include <string>
#include <vector>

// Props that wait inside another one: a bag that is filled once, and given out one by one in any order.
struct PropBag {
    static constexpr const char* Key = "CanGenerateProps"; // as it is saved

    std::vector<int> PropIds;

    static PropBag Of(const std::vector<int>& ids, const std::vector<int>& numbers); // so many of each
    static PropBag Read(const std::string& text);                                    // "10101+10101+20101"
    std::string Save() const;

    bool IsEmpty() const { return PropIds.empty(); }
    int Draw(Random& random) { return random.Take(PropIds); } // of one that is not empty
};
