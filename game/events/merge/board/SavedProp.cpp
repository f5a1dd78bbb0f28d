/*
 * Cuts a saved board into props: records at the dollar sign, then fields at the hash sign. The
 * first four fields must be numbers, and a fifth, if there is one, holds the prop's own data.
 */
#include "game/events/merge/board/SavedProp.h"

#include "game/data/tables/Cells.h"
#include "game/framework/Log.h"

std::vector<SavedProp> SavedProp::ReadAll(const std::string& board)
{
    constexpr size_t Numbers = 4;
    std::vector<SavedProp> all;
    for (std::string_view record : Cells::Split(board, '$')) {
        const auto parts = Cells::Split(record, '#');
        SavedProp prop;
        int* const numbers[] = {&prop.Row, &prop.Col, &prop.PropId, &prop.AttachmentId};
        bool isGood = parts.size() >= Numbers;
        for (size_t i = 0; isGood && i < Numbers; ++i) {
            const std::optional<int> number = Cells::ToInt(parts[i]);
            isGood = number.has_value();
            *numbers[i] = number.value_or(0);
        }
        if (parts.size() > Numbers)
            prop.Data = PropSavedData(parts[Numbers]);
        // An empty record passes without a warning, but its PropId is still 0, so it is not added
        // either. One bad number drops the whole record, not just the field.
        if (!isGood && !record.empty())
            Log::Warning("Invalid saved prop data: {0}", record);
        else if (prop.PropId > 0)
            all.push_back(std::move(prop));
    }
    return all;
}
