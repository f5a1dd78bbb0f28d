#pragma once

#include <algorithm>
#include <functional>
#include <iterator>
#include <vector>

// The first row whose member is the value, or null:
//
//     FindRow(TileDatas, &TileData::ID, id)
template <class Row, class Member, class T>
const Row* FindRow(const std::vector<Row>& rows, Member member, const T& value)
{
    const auto found = std::ranges::find(rows, value, member);
    return found == rows.end() ? nullptr : &*found;
}

// The first row that a condition holds for, or null.
template <class Row, class Condition> const Row* FindRow(const std::vector<Row>& rows, Condition condition)
{
    const auto found = std::ranges::find_if(rows, condition);
    return found == rows.end() ? nullptr : &*found;
}

// All rows that a condition holds for, in order.
template <class Row, class Condition> std::vector<Row> SelectRows(const std::vector<Row>& rows, Condition condition)
{
    std::vector<Row> selected;
    std::ranges::copy_if(rows, std::back_inserter(selected), condition);
    return selected;
}
