#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

class DateTime;

// One argument of Format: a number, a text, a truth value or a date.
class FormatArgument {
public:
    FormatArgument(bool value);
    template <class T>
    requires std::is_integral_v<T> FormatArgument(T value) : kind(Kind::Int), integer(static_cast<int64_t>(value)) {}
    FormatArgument(double value);
    FormatArgument(const char* value) : FormatArgument(std::string_view(value ? value : "")) {}
    FormatArgument(const std::string& value) : FormatArgument(std::string_view(value)) {}
    FormatArgument(std::string_view value);
    FormatArgument(const DateTime& value);

    void Write(std::string& out, std::string_view pattern) const;

private:
    enum class Kind { Bool, Int, Real, Text, Date } kind;
    int64_t integer = 0;
    double real = 0;
    std::string_view text;
};

// Fills "{0}", "{1:D2}", "{2:F1}", "{3:N0}", "{4:P0}", "{5:x}", "{6:0.###}" and "{7:yyyy/MM/dd}" at run time, because
// translations and tables bring their own texts. "{{" is a brace. Numbers are written the same in every language;
// halves round to even. A placeholder without an argument stays as it stands.
std::string FormatList(std::string_view pattern, const FormatArgument* arguments, size_t count);

template <class... Arguments> std::string Format(std::string_view pattern, const Arguments&... arguments)
{
    const FormatArgument list[] = {FormatArgument(arguments)..., FormatArgument(false)};
    return FormatList(pattern, list, sizeof...(arguments));
}

std::string FormatNumber(double value, std::string_view pattern);
