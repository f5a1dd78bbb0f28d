/*
 * Reads a text as an int only if the whole of it is one: "42" gives 42, while "42a", " 42", "" and
 * "2147483648" give none.
 */
#pragma once

#include <charconv>
#include <optional>
#include <string_view>

// None when the text is anything else.
inline std::optional<int> WholeNumber(std::string_view text)
{
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}
