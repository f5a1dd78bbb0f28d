/*
 * Reads rewards from table text: the list is cut at commas and each piece goes to the constructor,
 * which logs what it cannot read.
 */
#include "game/data/items/Reward.h"

#include "game/data/tables/Cells.h"
#include "game/framework/Log.h"

#include <string>

using MySelf::Reward;

Reward::Reward(std::string_view text)
{
    const std::vector<std::string_view> pieces = Cells::Split(text, ':');
    if (pieces.size() != 2) {
        Log::Error("Unexpected splitString.Length = " + std::to_string(pieces.size()));
        return;
    }
    const std::optional<int> id = Cells::ToInt(pieces[0]);
    const std::optional<int> count = Cells::ToInt(pieces[1]);
    // Both numbers must be readable before either is stored, so "7:x" leaves both at 0, and List
    // still keeps that entry.
    if (!id || !count) {
        Log::Error("No reward: " + std::string(text));
        return;
    }
    itemId = *id;
    number = *count;
}

std::vector<Reward> Reward::List(std::string_view text)
{
    std::vector<Reward> rewards;
    for (std::string_view piece : Cells::Split(text, ','))
        rewards.emplace_back(piece);
    return rewards;
}
