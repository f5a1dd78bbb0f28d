#pragma once

#include <algorithm>
#include <cstdint>
#include <functional>
#include <iterator>
#include <span>
#include <utility>

// A small seedable generator. Rules take one by reference, so that a test or a replay can repeat them.
class Random {
public:
    explicit Random(uint64_t seed);
    static Random FromEntropy();
    static void Repeat(uint64_t seed); // from now on entropy comes from this seed: whole games can be repeated

    uint32_t Next();
    int Range(int from, int to); // from <= result < to; from when there is nothing between
    float Range(float from, float to);
    float Unit(); // 0 <= result < 1
    bool Chance(float probability) { return Unit() < probability; }

    template <class List> void Shuffle(List& list)
    {
        for (int i = static_cast<int>(list.size()) - 1; i > 0; --i)
            std::swap(list[i], list[Range(0, i + 1)]);
    }
    // One of a list that holds any.
    template <class List> auto& Choose(List& list) { return *(std::begin(list) + Range(0, CountOf(list))); }
    // Likewise, but what weighs twice as much comes twice as often. Null when nothing weighs anything.
    //
    //     const TurntableReward* field = Dice().ChooseByWeight(wheel.fields, &TurntableReward::Probability);
    template <class List, class Weight> auto* ChooseByWeight(List& list, Weight weight)
    {
        const auto weightOf = [&weight](const auto& each) {
            return std::max(0.0f, static_cast<float>(std::invoke(weight, each)));
        };
        float left = 0;
        for (const auto& each : list)
            left += weightOf(each);
        left *= Unit();
        decltype(&*std::begin(list)) chosen = nullptr;
        for (auto& each : list)
            if (const float own = weightOf(each); own > 0 && left >= 0) {
                chosen = &each;
                left -= own;
            }
        return chosen;
    }
    template <class List> auto Take(List& list) // from then on it is not on the list
    {
        const auto place = list.begin() + Range(0, CountOf(list));
        auto taken = std::move(*place);
        list.erase(place);
        return taken;
    }

private:
    template <class List> static int CountOf(const List& list) { return static_cast<int>(std::size(list)); }

    uint64_t state;
};
