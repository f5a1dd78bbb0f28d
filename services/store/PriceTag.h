#pragma once

#include <string>
#include <string_view>

// A price as people write it in a country: "$1.99", "1,99 €", "R$ 9,90", "¥250". An unknown currency goes by its code.
std::string PriceTag(double price, std::string_view currency, std::string_view country);
