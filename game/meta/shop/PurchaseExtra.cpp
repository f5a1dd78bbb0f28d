/*
 * Splits a purchase's note at its first space into name and details.
 */
#include "game/meta/shop/PurchaseExtra.h"

#include <algorithm>

PurchaseExtra PurchaseExtra::FromNote(const std::string& note)
{
    const size_t end = std::min(note.find(' '), note.size());
    return {note.substr(0, end), note.substr(std::min(end + 1, note.size()))};
}
