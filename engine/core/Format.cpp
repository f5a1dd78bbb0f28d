/*
 * Turns numbers, texts, truth values and dates into text by patterns that are known only at run
 * time. FormatList copies the pattern piece by piece and hands each complete placeholder to the
 * Write of its argument, along with what follows the colon. Reals, and whole numbers with patterns
 * other than D, go on to FormatNumber, which tells a letter with up to two digits from a drawn
 * pattern such as 0.###. An argument only views its text, so that text must live until the list
 * has been written.
 */
#include "engine/core/Format.h"

#include "engine/core/DateTime.h"

#include <charconv>
#include <cmath>
#include <cstdio>

namespace {

// The pattern must not be empty, as its first letter is skipped. from_chars leaves the number
// alone when no digits follow, so N gives the usual 2 and N0 gives 0.
int ReadPrecision(std::string_view pattern, int usual)
{
    int precision = usual;
    std::from_chars(pattern.data() + 1, pattern.data() + pattern.size(), precision);
    return precision;
}

// The decimal digits of a value, its halves rounded to even as the digits stand.
std::string Fixed(double value, int decimals)
{
    char text[352];
    auto end = std::to_chars(text, text + sizeof text, value, std::chars_format::fixed, decimals).ptr;
    std::string number(text, end);
    // A small negative value can round to nothing: -0.001 with two decimals is -0.00, which loses
    // its sign here.
    bool isZero = number.find_first_of("123456789") == std::string::npos;
    return isZero && number.starts_with('-') ? number.substr(1) : number;
}

void GroupThousands(std::string& number)
{
    size_t first = number.starts_with('-');
    size_t point = std::min(number.find('.'), number.size());
    // Goes from the point to the left, so that inserting never shifts the places still to come:
    // 1234567 is split at 4 and then at 1, giving 1,234,567. Counting from behind the sign keeps
    // -123456 from becoming -,123,456.
    for (size_t at = point; at > first + 3;)
        number.insert(at -= 3, ",");
}

// As short as it reads back: 0.1f is 0.1 and not what a double makes of it.
std::string Plain(double value)
{
    char text[64];
    double size = std::abs(value);
    auto format = size == 0 || (size >= 1e-5 && size < 1e15) ? std::chars_format::fixed : std::chars_format::general;
    auto single = static_cast<float>(value);
    auto end = static_cast<double>(single) == value ? std::to_chars(text, text + sizeof text, single, format).ptr
                                                    : std::to_chars(text, text + sizeof text, value, format).ptr;
    return std::string(text, end);
}

// "0.###", "#,##0", "00": digits that must be there and digits that may.
std::string Custom(double value, std::string_view pattern)
{
    size_t point = std::min(pattern.find('.'), pattern.size());
    std::string_view whole = pattern.substr(0, point);
    std::string_view fraction = pattern.substr(std::min(point + 1, pattern.size()));
    auto count = [](std::string_view text, char c) { return std::count(text.begin(), text.end(), c); };
    auto decimals = count(fraction, '0') + count(fraction, '#');
    std::string number = Fixed(std::abs(value), static_cast<int>(decimals));
    size_t dot = std::min(number.find('.'), number.size());
    // Only optional digits may go: 1.5 by 0.### is first 1.500 and then 1.5. Without a point, dot
    // is the length, so the zeros of 100 stay.
    while (number.size() > dot + 1 + static_cast<size_t>(count(fraction, '0')) && number.back() == '0')
        number.pop_back();
    if (number.ends_with('.'))
        number.pop_back();
    auto minimum = static_cast<size_t>(count(whole, '0'));
    dot = std::min(number.find('.'), number.size());
    if (dot < minimum)
        number.insert(0, minimum - dot, '0');
    // With no 0 before the point the leading zero goes too: 0.5 by #.## is .5.
    if (minimum == 0 && number.starts_with('0') && number.size() > 1)
        number.erase(0, 1);
    if (whole.find(',') != whole.npos)
        GroupThousands(number);
    // Asked of the rounded digits, so that -0.001 by 0.## is 0 and not -0.
    bool isNegative = value < 0 && number.find_first_of("123456789") != std::string::npos;
    return isNegative ? "-" + number : number;
}

std::string WholeWithDigits(int64_t value, int digits)
{
    std::string number = std::to_string(value);
    size_t sign = number.starts_with('-');
    // The sign does not count as a digit: -5 with D3 is -005.
    if (number.size() - sign < static_cast<size_t>(digits))
        number.insert(sign, static_cast<size_t>(digits) - (number.size() - sign), '0');
    return number;
}

std::string Hexadecimal(int64_t value, std::string_view pattern)
{
    // A negative value shows its 64-bit two's complement. The number behind the letter is the
    // least width: 10 by X4 is 000A.
    char text[32];
    std::snprintf(text, sizeof text, pattern[0] == 'X' ? "%0*llX" : "%0*llx", ReadPrecision(pattern, 1),
                  static_cast<long long>(value));
    return text;
}

bool IsStandard(std::string_view pattern)
{
    return !pattern.empty() && std::isalpha(static_cast<unsigned char>(pattern[0])) && pattern.size() <= 3 &&
           pattern.find_first_not_of("0123456789", 1) == pattern.npos;
}

} // namespace

std::string FormatNumber(double value, std::string_view pattern)
{
    if (!IsStandard(pattern))
        return pattern.empty() ? Plain(value) : Custom(value, pattern);
    switch (pattern[0]) {
    case 'F':
    case 'f':
        return Fixed(value, ReadPrecision(pattern, 2));
    case 'N':
    case 'n': {
        std::string number = Fixed(value, ReadPrecision(pattern, 2));
        GroupThousands(number);
        return number;
    }
    case 'P':
    case 'p': {
        std::string number = Fixed(value * 100, ReadPrecision(pattern, 2));
        GroupThousands(number);
        return number + "%";
    }
    case 'D':
    case 'd':
        return WholeWithDigits(static_cast<int64_t>(value), ReadPrecision(pattern, 1));
    case 'X':
    case 'x':
        return Hexadecimal(static_cast<int64_t>(value), pattern);
    default:
        return Plain(value);
    }
}

FormatArgument::FormatArgument(bool value) : kind(Kind::Bool), integer(value) {}
FormatArgument::FormatArgument(double value) : kind(Kind::Real), real(value) {}
FormatArgument::FormatArgument(std::string_view value) : kind(Kind::Text), text(value) {}
FormatArgument::FormatArgument(const DateTime& value)
    : kind(Kind::Date), integer(value.Ticks()), real(static_cast<double>(value.GetKind()))
{
}

void FormatArgument::Write(std::string& out, std::string_view pattern) const
{
    switch (kind) {
    case Kind::Bool:
        out += integer ? "True" : "False";
        break;
    case Kind::Int:
        // Without a pattern or with D, whole numbers stay out of double, which holds all of them
        // exactly only up to 2^53; the other patterns do pass through it.
        if (pattern.empty())
            out += std::to_string(integer);
        else if (pattern[0] == 'D' || pattern[0] == 'd')
            out += WholeWithDigits(integer, ReadPrecision(pattern, 1));
        else
            out += FormatNumber(static_cast<double>(integer), pattern);
        break;
    case Kind::Real:
        out += FormatNumber(real, pattern);
        break;
    case Kind::Text:
        out += text;
        break;
    case Kind::Date:
        out += DateTime(integer).Format(pattern.empty() ? "yyyy/MM/dd HH:mm:ss" : pattern);
        break;
    }
}

std::string FormatList(std::string_view pattern, const FormatArgument* arguments, size_t count)
{
    std::string out;
    out.reserve(pattern.size() + 16);
    while (!pattern.empty()) {
        size_t brace = pattern.find_first_of("{}");
        out += pattern.substr(0, brace);
        if (brace == pattern.npos)
            break;
        pattern.remove_prefix(brace);
        if (pattern.size() > 1 && pattern[1] == pattern[0]) {
            out += pattern[0];
            pattern.remove_prefix(2);
            continue;
        }
        size_t end = pattern.find('}');
        // An index that cannot be read, or is too large for its type, keeps this value and so
        // counts as no argument.
        size_t index = count;
        const char* stop =
            end == pattern.npos ? pattern.data() : std::from_chars(pattern.data() + 1, pattern.data() + end, index).ptr;
        bool isComplete = index < count && (*stop == '}' || *stop == ':');
        if (isComplete) {
            // For {1:D2} stop is at the colon, so options is :D2 and Write gets D2; for {0} it is
            // empty.
            std::string_view options(stop, static_cast<size_t>(pattern.data() + end - stop));
            arguments[index].Write(out, options.empty() ? options : options.substr(1));
            pattern.remove_prefix(end + 1);
        } else {
            // Only the brace is copied; what follows it is searched again as ordinary text.
            out += pattern.front();
            pattern.remove_prefix(1);
        }
    }
    return out;
}
