#pragma once

#include "engine/core/Fields.h"

#include <algorithm>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// Fills rows from a text whose cells are divided by tabs. The first line begins with # and names the columns, each like
// the field that takes it; other lines with # are notes, as are columns that no field is called like. Several values in
// a cell are divided by "_", and 0 is none of them; a list in the last column goes on to the end of the line. Whatever
// does not fit is logged with its place, and left out.
void ReadTabs(const std::string& name, std::string_view text, const std::function<FieldValue()>& addRow);

// A table of such rows, in the order of its lines. Each has an Id.
template <class Row> struct TabTable {
    std::vector<Row> Rows;

    static TabTable Read(const std::string& name, std::string_view text)
    {
        TabTable table;
        ReadTabs(name, text, [&table] { return FieldValue(table.Rows.emplace_back()); });
        return table;
    }
    const Row* Find(int id) const // null: there is none
    {
        const auto found = std::ranges::find(Rows, id, &Row::Id);
        return found == Rows.end() ? nullptr : &*found;
    }
    const Row* Last() const // the one with the highest id
    {
        return Rows.empty() ? nullptr : &*std::ranges::max_element(Rows, {}, &Row::Id);
    }
};
