#pragma once

#include <string>

// What a purchase gives besides when it is made in a certain place, such as the free half of a pack: the name of an
// entry in PurchaseParts::Extras, and what that entry needs to know. It travels with the purchase as a note.
struct PurchaseExtra {
    std::string name, details;

    static PurchaseExtra FromNote(const std::string& note);
    std::string ToNote() const { return name.empty() ? "" : name + " " + details; }
};
