#pragma once

#include "engine/ui/Characters.h"

// What a report has room for, and a sign of what was left out.
inline std::string ShortText(const std::string& text, const char* signOfMore = "")
{
    constexpr int Longest = 120;
    const std::string first(FirstCharacters(text, Longest));
    return first.size() == text.size() ? text : first + signOfMore;
}
