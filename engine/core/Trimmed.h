#pragma once

#include <string_view>

// Without the blanks at both ends.
inline std::string_view Trimmed(std::string_view text)
{
    constexpr std::string_view Blank = " \t\r\n";
    const size_t first = text.find_first_not_of(Blank);
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(Blank) - first + 1);
}
