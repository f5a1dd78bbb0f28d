#pragma once

#include <string_view>
#include <vector>

namespace MySelf {

// A reward as a table writes it: "7:3" is three of item 7.
struct Reward {
    int itemId = 0;
    int number = 0;

    Reward() = default;
    explicit Reward(std::string_view text);
    bool operator==(const Reward&) const = default;

    static std::vector<Reward> List(std::string_view text); // "1:100,7:5"
};

} // namespace MySelf
