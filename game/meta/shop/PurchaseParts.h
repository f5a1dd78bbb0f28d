#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Registry.h"
#include "game/meta/shop/PurchaseExtra.h"

#include <functional>
#include <string>
#include <vector>

// What a purchase gives, part by part: its package, and whatever else belongs to it. If one of them fails, the player
// keeps the others, and the purchase comes again for the one that is missing.
class PurchaseParts {
public:
    // What a product gives besides its package, under the product's name. It is given in the same step as the package,
    // also when the purchase arrives after a restart and nobody waits for it:
    //
    //     void EmptyTheBank(const PurchaseExtra&);
    //     REGISTER(PurchaseParts::Grants, 0, Coffer_Bank_1, EmptyTheBank)
    static inline Registry<std::function<void(const PurchaseExtra& extra)>> Grants;
    static inline Registry<std::function<void(const std::string& details)>> Extras;

    PurchaseParts() = default;
    explicit PurchaseParts(std::vector<std::string> given) : given(std::move(given)) {}

    void Give(const std::string& part, const Action& give); // unless it was given before
    void GiveBesides(const std::string& productName, const std::string& note);
    bool IsWhole() const { return isWhole; }
    const std::vector<std::string>& Given() const { return given; }

private:
    std::vector<std::string> given;
    bool isWhole = true;
};
