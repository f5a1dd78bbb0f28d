#pragma once

#include "engine/core/Random.h"

#include <algorithm>
#include <functional>
#include <iterator>

// One of a list by chance, where what weighs twice as much comes twice as often. Null when nothing weighs anything.
//
//     const TurntableReward* field = ChooseByWeight(Dice(), fields, &TurntableReward::Probability);
template <class List, class Weight> auto* ChooseByWeight(Random& random, List& list, Weight weight)
{
    const auto weightOf = [&weight](const auto& each) {
        return std::max(0.0f, static_cast<float>(std::invoke(weight, each)));
    };
    float left = 0;
    for (const auto& each : list)
        left += weightOf(each);
    left *= random.Unit();
    decltype(&*std::begin(list)) chosen = nullptr;
    for (auto& each : list)
        if (const float own = weightOf(each); own > 0 && left >= 0) {
            chosen = &each;
            left -= own;
        }
    return chosen;
}
