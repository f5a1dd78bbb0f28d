/*
 * Hands out the parts of a purchase under names of their own, skipping those already given and
 * noting when one fails.
 */
#include "game/meta/shop/PurchaseParts.h"

#include "game/rewards/RewardManager.h"

#include <algorithm>

void PurchaseParts::Give(const std::string& part, const Action& give)
{
    if (std::ranges::find(given, part) != given.end())
        return;
    if (RewardManager::Instance().GiveWhole(part, give))
        given.push_back(part);
    else
        isWhole = false;
}

void PurchaseParts::GiveBesides(const std::string& productName, const std::string& note)
{
    const PurchaseExtra extra = PurchaseExtra::FromNote(note);
    int grants = 0;
    // The count becomes part of the name, as in "grant 2 of" a product. A later delivery is
    // matched by that name, so reordering a product's grants would make a half-given purchase skip
    // the wrong one.
    for (const auto& [order, name, give] : Grants)
        if (name == productName)
            Give("grant " + std::to_string(++grants) + " of " + name, [&] { give(extra); });
    for (const auto& [order, name, give] : Extras)
        if (name == extra.name)
            Give("extra of " + name, [&] { give(extra.details); });
}
