#pragma once

#include <string>
#include <string_view>

// A number as the language of the texts writes it: 1,234.5 in English, 1.234,5 in German. The pattern is that of Format.
std::string LocalNumber(double number, std::string_view pattern);
