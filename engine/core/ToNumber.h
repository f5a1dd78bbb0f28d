#pragma once

#include <charconv>
#include <cmath>
#include <optional>
#include <string_view>

// None when the text is anything else: "7 apples", "nan", or more than fits.
template <class Number> std::optional<Number> ToNumber(std::string_view text)
{
    Number number{};
    const char* const end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    const bool isNumber = error == std::errc() && stop == end && std::isfinite(static_cast<double>(number));
    return isNumber ? std::optional(number) : std::nullopt;
}
