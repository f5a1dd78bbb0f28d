/*
 * Turns the text of a table's cell into numbers, items and rewards. Split cuts the text, ToInt
 * reads a piece, and the two number readers differ in what they do with a piece that is no number.
 * Rewards joins a column of types with a column of amounts by position.
 */
#include "game/data/tables/Cells.h"

#include "engine/core/ToNumber.h"
#include "game/framework/Log.h"

std::vector<std::string_view> Cells::Split(std::string_view text, char divider)
{
    std::vector<std::string_view> pieces;
    // The piece after the last divider is stored before the loop sees npos and ends. "a,,b" gives
    // "a", "" and "b", and an empty text gives one empty piece. The pieces are views, so the text
    // must outlive them.
    for (size_t start = 0, end = 0; end != text.npos; start = end + 1) {
        end = text.find(divider, start);
        pieces.push_back(text.substr(start, end - start));
    }
    return pieces;
}

std::optional<int> Cells::ToInt(std::string_view text)
{
    while (!text.empty() && text.front() == ' ')
        text.remove_prefix(1);
    while (!text.empty() && text.back() == ' ')
        text.remove_suffix(1);
    // The sign is dropped after the blanks, so " +5 " reaches ToNumber as "5".
    if (text.starts_with('+'))
        text.remove_prefix(1);
    return ToNumber<int>(text);
}

std::vector<int> Cells::Numbers(std::string_view text)
{
    std::vector<int> numbers;
    // A skipped piece moves the later ones forward: "1,x,3" becomes 1 and 3. Where positions must
    // match another column, StrictNumbers keeps them with 1, 0 and 3.
    for (std::string_view piece : Split(text, ','))
        if (const std::optional<int> number = ToInt(piece))
            numbers.push_back(*number);
    return numbers;
}

std::vector<int> Cells::StrictNumbers(std::string_view text)
{
    std::vector<int> numbers;
    for (std::string_view piece : Split(text, ',')) {
        const std::optional<int> number = ToInt(piece);
        if (!number)
            Log::Error("A table has no number in \"" + std::string(text) + "\"");
        numbers.push_back(number.value_or(0));
    }
    return numbers;
}

std::vector<TotalItemData> Cells::Items(const std::vector<int>& ids)
{
    std::vector<TotalItemData> items;
    items.reserve(ids.size());
    for (int id : ids)
        items.push_back(TotalItemData::FromInt(id));
    return items;
}

std::vector<ItemData> Cells::Rewards(const std::vector<TotalItemData>& types, const std::vector<int>& nums)
{
    std::vector<ItemData> rewards;
    // The shorter list sets the end, so a type without an amount, or an amount without a type, is
    // left out.
    for (size_t i = 0; i < types.size() && i < nums.size(); ++i)
        AddTo(rewards, {types[i], nums[i]});
    return rewards;
}

std::vector<ItemData> Cells::Rewards(std::string_view types, std::string_view nums)
{
    return Rewards(Items(Numbers(types)), Numbers(nums));
}
