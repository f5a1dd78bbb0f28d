/*
 * Writes a price with the currency's sign and the country's order and separators. The two are
 * looked up apart from each other: EUR in a country not listed gives "€1.99", in DE "1,99 €".
 */
#include "services/store/PriceTag.h"

#include "engine/core/Format.h"

#include <algorithm>
#include <cmath>

namespace {

struct Sign {
    std::string_view currency, text;
};
constexpr Sign Signs[]{{"USD", "$"},  {"EUR", "€"},   {"GBP", "£"}, {"JPY", "¥"}, {"CNY", "¥"},  {"KRW", "₩"},
                       {"INR", "₹"},  {"RUB", "₽"}, {"TRY", "₺"}, {"VND", "₫"}, {"PLN", "zł"}, {"BRL", "R$"},
                       {"IDR", "Rp"}, {"THB", "฿"},   {"UAH", "₴"}, {"MXN", "$"}, {"CAD", "$"},  {"AUD", "$"}};

// How a country writes money.
struct Manner {
    std::string_view countries;
    std::string_view order; // of sign and number
    bool hasComma = true;   // before the cents
};
constexpr Manner Manners[]{
    {"AT BE DE ES FI FR GR IT LU PT BG CZ DK HR HU NO PL RO RS SE SI SK EE LT LV BY KZ RU UA VN", "{1}\u00A0{0}"},
    {"AR BR CL CO ID NL PY UY", "{0}\u00A0{1}"},
    {"TR", "{0}{1}"},
    {"CH", "{0}\u00A0{1}", false}};
constexpr Manner Usual{"", "{0}{1}", false};

const Manner& MannerOf(std::string_view country)
{
    // The lists have spaces between codes, so two letters cannot match across two of them. The
    // length is checked below because an empty country would be found in the first list.
    const auto* found = std::ranges::find_if(
        Manners, [country](const Manner& each) { return each.countries.find(country) != std::string_view::npos; });
    return country.size() == 2 && found != std::end(Manners) ? *found : Usual;
}

// Whole prices of a hundred and more do without cents.
std::string Number(double price, bool hasComma)
{
    // 250 gives "250", but 250.5 gives "250.50" and 99 gives "99.00".
    std::string number = FormatNumber(price, price >= 100 && price == std::floor(price) ? "N0" : "N2");
    // Swaps both marks in one pass: "1,234.50" becomes "1.234,50". One replacement after the other
    // would mix them up.
    if (hasComma)
        for (char& letter : number)
            letter = letter == '.' ? ',' : letter == ',' ? '.' : letter;
    return number;
}

} // namespace

std::string PriceTag(double price, std::string_view currency, std::string_view country)
{
    const Manner& manner = MannerOf(country);
    const auto* sign = std::ranges::find(Signs, currency, &Sign::currency);
    const std::string number = Number(price, manner.hasComma);
    // The code stands in front whatever the country's order, but the separators stay: "CHF 9,90"
    // in DE.
    if (sign == std::end(Signs))
        return Format("{0}\u00A0{1}", currency, number);
    return Format(manner.order, sign->text, number);
}
