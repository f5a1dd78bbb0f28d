/*
 * Turns a seat into document fields and back, and makes a ranked list of a group. Rank and IsSelf
 * are not written; Order sets them, so RankOfSelf needs rows that have been through Order.
 */
#include "game/events/competitions/league/PersonRankData.h"

#include "game/events/common/NameOfRival.h"

#include <algorithm>

PersonRankData PersonRankData::Read(const DocumentFields& seat)
{
    constexpr size_t LongestSerialNum = 32; // no seat has one as long, but others may write what they like
    PersonRankData read;
    read.Name = NameOfRival(seat, "Name");
    read.Score = FieldOf(seat, "Score", 0);
    read.SerialNum = FieldOf<std::string>(seat, "SerialNum").substr(0, LongestSerialNum);
    read.HeadId = FieldOf(seat, "HeadId", 0);
    read.IsNoShowInGroup = FieldOf(seat, "IsNoShowInGroup", false);
    return read;
}

DocumentFields PersonRankData::Write() const
{
    return {{"HeadId", HeadId},
            {"Name", Name},
            {"Score", Score},
            {"SerialNum", SerialNum},
            {"IsNoShowInGroup", IsNoShowInGroup}};
}

std::vector<PersonRankData> PersonRankData::Order(std::vector<PersonRankData> others, PersonRankData self)
{
    // The player's own seat may be among the others; it goes, so that the row given as self is the
    // only one.
    std::erase_if(others, [&](const PersonRankData& row) { return row.SerialNum == self.SerialNum; });
    std::ranges::stable_sort(others, std::greater(), &PersonRankData::Score);
    self.IsSelf = true;
    // With others at 9, 7, 7 and 4, a player with 7 goes in before the 4 and is fourth. If nobody
    // has less, the player is last.
    const auto below = std::ranges::find_if(others, [&](const auto& row) { return row.Score < self.Score; });
    others.insert(below, std::move(self));
    for (int place = 0; PersonRankData & row : others)
        row.Rank = ++place;
    return others;
}

int PersonRankData::RankOfSelf(const std::vector<PersonRankData>& rows)
{
    return std::ranges::find(rows, true, &PersonRankData::IsSelf)->Rank;
}
