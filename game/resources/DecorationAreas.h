#pragma once

#include "engine/core/Question.h"

#include <string>
#include <vector>

// What downloads need to know of the home decoration. Its model answers; without it the player stands at the first
// area.
struct DecorationAreas {
    static std::string NameOf(int areaId);

    static inline Question<int()> CurrentId{[] { return 1; }}; // the highest unlocked
    static inline Question<int(int areaId)> Altered{[](int areaId) { return areaId; }};
    static inline Question<bool(int areaId)> IsComplete{[](int) { return false; }};
    static inline Question<std::string()> NowResourceName{[] { return ""; }};
    static inline Question<std::vector<std::string>()> NeedDownNameList{// in the order of decorating
                                                                        [] { return std::vector<std::string>(); }};
};
