#pragma once

#include "game/data/items/ItemData.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// What stands in a table's cell: lists of numbers and items written as text.
namespace Cells {

std::vector<std::string_view> Split(std::string_view text, char divider); // empty pieces are kept
std::optional<int> ToInt(std::string_view text);                          // blanks around it do not count

std::vector<int> Numbers(std::string_view text);       // what is no number is passed over
std::vector<int> StrictNumbers(std::string_view text); // logged, and 0 in its place
std::vector<TotalItemData> Items(const std::vector<int>& ids);

// Two columns side by side: "1,7" and "100,5" are 100 coins and 5 stars.
std::vector<ItemData> Rewards(const std::vector<TotalItemData>& types, const std::vector<int>& nums);
std::vector<ItemData> Rewards(std::string_view types, std::string_view nums);

} // namespace Cells
