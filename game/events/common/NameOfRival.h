#pragma once

#include "engine/ui/Characters.h"
#include "services/documents/DocumentStore.h"

#include <string>
#include <string_view>

// What another player is called, no longer than can be shown. Others may write what they like, also a book, or a
// thousand accents on one letter.
inline std::string NameOfRival(const DocumentFields& document, const std::string& field)
{
    constexpr int Longest = 16, LongestInBytes = 32 * Longest; // some single characters are that long
    const std::string name = FieldOf<std::string>(document, field);
    return std::string(FirstCharacters(std::string_view(name).substr(0, LongestInBytes), Longest));
}
