/*
 * Converts a tile between its fields and the short text of level files, such as "5_2" for kind 5
 * with attachment 2.
 */
#include "game/level/model/rules/level/TileInfo.h"

#include <charconv>

namespace {

// Takes a number and the "_" after it.
bool TakeNumber(std::string_view& text, int& number)
{
    const std::string_view digits = text.substr(0, text.find('_'));
    const char* end = digits.data() + digits.size();
    auto [stop, error] = std::from_chars(digits.data(), end, number);
    // Without a "_" digits is the whole text, so the cut is limited to its size.
    text.remove_prefix(std::min(digits.size() + 1, text.size()));
    return error == std::errc() && stop == end;
}

} // namespace

std::string TileInfo::ToText() const
{
    return std::to_string(TileID) + (AttachID ? "_" + std::to_string(AttachID) : "");
}

bool TileInfo::SetText(std::string_view text)
{
    // Filled aside, so that a bad text leaves this tile unchanged.
    TileInfo read;
    if (!TakeNumber(text, read.TileID) || (!text.empty() && !TakeNumber(text, read.AttachID)))
        return false;
    *this = read;
    return true;
}
