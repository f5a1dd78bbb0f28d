#pragma once

#include "engine/core/Delegate.h"

#include <string>
#include <vector>

// What a purchase gives, part by part: its package, and whatever else belongs to it. If one of them fails, the player
// keeps the others, and the purchase comes again for the one that is missing.
class PurchaseParts {
public:
    PurchaseParts() = default;
    explicit PurchaseParts(std::vector<std::string> given) : given(std::move(given)) {}

    void Give(const std::string& part, const Action& give); // unless it was given before
    bool IsWhole() const { return isWhole; }
    const std::vector<std::string>& Given() const { return given; }

private:
    std::vector<std::string> given;
    bool isWhole = true;
};
