/*
 * Keeps a prop's named texts as an ordered list of pairs, read from one string and written back in
 * the same form. Pairs without a divider are dropped on reading.
 */
#include "game/events/merge/board/PropSavedData.h"

#include "game/data/tables/Cells.h"
#include "game/framework/Log.h"

#include <algorithm>

PropSavedData::PropSavedData(std::string_view text)
{
    for (std::string_view pair : Cells::Split(text, '_'))
        if (const size_t divider = pair.find('|'); divider != pair.npos)
            data.emplace_back(pair.substr(0, divider), pair.substr(divider + 1));
}

void PropSavedData::SetData(const std::string& key, const std::string& value)
{
    // These signs separate pairs, names, fields and whole props in the saved board, so a value
    // with one of them would be cut apart on reading. A refused value leaves the old one standing.
    if (value.empty() || value.find_first_of("|_#$") != value.npos)
        return Log::Error("SavedData SetData() - Key {0} 's Value {1} is invalid.", key, value);
    const auto known = std::ranges::find(data, key, &std::pair<std::string, std::string>::first);
    // A known key keeps its place, so the saved order does not change.
    known == data.end() ? void(data.emplace_back(key, value)) : void(known->second = value);
}

std::string PropSavedData::GetData(std::string_view key) const
{
    const auto known = std::ranges::find(data, key, &std::pair<std::string, std::string>::first);
    return known == data.end() ? "" : known->second;
}

std::string PropSavedData::Save() const
{
    std::string text;
    for (const auto& [key, value] : data)
        text += (text.empty() ? "" : "_") + key + "|" + value;
    return text;
}
