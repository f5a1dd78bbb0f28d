#pragma once

#include <string>
#include <string_view>
#include <vector>

// Fills in what translators leave open.
namespace TermFormat {

// A text may hold a form for each kind of number, the one for all others first:
//     {[Count]} cards[ruq_One]{[Count]} card
// Answers the form of that kind, its named placeholders numbered in order: "{0} card".
std::string GetPluralTranslation(std::string_view type, std::string_view text);

// Throws when the text asks for more than it is given, or a brace stands alone.
std::string Fill(std::string_view text, const std::vector<std::string>& args);

} // namespace TermFormat
