#pragma once

#include <cstdint>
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
