/*
 * Turns table columns or saved text into a flat list of prop ids, one entry for each prop, and
 * back into text joined by plus signs.
 */
#include "game/events/merge/board/PropBag.h"

#include "game/data/tables/Cells.h"

PropBag PropBag::Of(const std::vector<int>& ids, const std::vector<int>& numbers)
{
    PropBag bag;
    // The shorter list ends the loop. Ids 10101, 0, 20101 with numbers 2, 5, 1 give 10101, 10101,
    // 20101; a negative number counts as 0.
    for (size_t i = 0; i < ids.size() && i < numbers.size(); ++i)
        if (ids[i] > 0) // a table may leave some out
            bag.PropIds.insert(bag.PropIds.end(), static_cast<size_t>(std::max(numbers[i], 0)), ids[i]);
    return bag;
}

PropBag PropBag::Read(const std::string& text)
{
    PropBag bag;
    for (std::string_view piece : Cells::Split(text, '+'))
        if (const std::optional<int> id = Cells::ToInt(piece))
            bag.PropIds.push_back(*id);
    return bag;
}

std::string PropBag::Save() const
{
    std::string text;
    for (int id : PropIds)
        text += (text.empty() ? "" : "+") + std::to_string(id);
    return text;
}
