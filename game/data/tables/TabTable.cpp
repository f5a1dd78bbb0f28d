/*
 * Turns a text into rows by matching column names with the fields that a row's type reports.
 * ReadTabs walks the lines, takes the column names from the first one with #, and has addRow make
 * a row for each line of data. ReadRow then looks up the cell of each field, and SetCell or
 * SetList converts it. Cells are views, not copies, so they hold only as long as the text does.
 */
#include "game/data/tables/TabTable.h"

#include "engine/core/DateTime.h"
#include "engine/scene/FieldText.h"
#include "game/data/tables/Cells.h"
#include "game/framework/Log.h"

#include <map>

namespace {

using CellTexts = std::vector<std::string_view>;

// The fields of one row, by name.
struct FieldsByName : FieldSink {
    std::map<std::string, FieldValue, std::less<>> fields;

    explicit FieldsByName(const FieldValue& row) { row.type->record().fields(row.at, *this); }
    void Take(const ClassInfo& info, const FieldValue* values, size_t count) override
    {
        for (size_t i = 0; i < count; ++i)
            fields.emplace(info.FieldNames()[i], values[i]);
    }
};

// Tables write times in patterns of their own, which saved data doesn't know.
bool SetOne(const FieldValue& field, std::string_view text)
{
    // Has to come before the general conversion, which would otherwise get the text of a time.
    if (field.type == &TypeOf<DateTime>)
        return DateTime::TryParse(text, *static_cast<DateTime*>(field.at));
    return SetFromText(field, text);
}

bool SetList(const FieldValue& list, const CellTexts& items)
{
    // The list gets its full size first, so after an item that does not fit, the later ones stay
    // as resize left them.
    list.type->resize(list.at, items.size());
    for (size_t i = 0; i < items.size(); ++i) {
        FieldValue item;
        item.at = list.type->at(list.at, i);
        item.type = list.type->element;
        if (!SetOne(item, items[i]))
            return false;
    }
    return true;
}

bool SetCell(const FieldValue& field, std::string_view text)
{
    if (field.type->kind != FieldKind::List)
        return SetOne(field, text);
    // "3_5" gives two items, while "0" and an empty cell give an empty list.
    return SetList(field, text.empty() || text == "0" ? CellTexts() : Cells::Split(text, '_'));
}

// Spreadsheets put some of them in quotes.
CellTexts CellsOf(std::string_view line)
{
    CellTexts cells = Cells::Split(line, '\t');
    // A cell that is a single quote mark is left alone: it cannot be both the opening and the
    // closing one.
    for (std::string_view& cell : cells)
        if (cell.size() > 1 && cell.starts_with('"') && cell.ends_with('"'))
            cell = cell.substr(1, cell.size() - 2);
    return cells;
}

CellTexts Rest(const CellTexts& cells, size_t from)
{
    CellTexts rest(cells.begin() + static_cast<long>(from), cells.end());
    // Empty cells at the end of a line would otherwise become items of the list.
    std::erase(rest, "");
    return rest;
}

void ReadRow(const std::string& place, const FieldValue& row, const CellTexts& columns, const CellTexts& cells)
{
    for (const auto& [name, field] : FieldsByName(row).fields) {
        const size_t column = static_cast<size_t>(std::ranges::find(columns, name) - columns.begin());
        // With 3 columns and 5 cells, a list in the last column takes cells 2, 3 and 4 as one item
        // each, without splitting them at "_". With 3 cells, cell 2 is split instead.
        const bool isOpenEnded = field.type->kind == FieldKind::List && column + 1 == columns.size();
        if (column >= cells.size())
            Log::Error("{0} has no {1}", place, name);
        else if (!(isOpenEnded && cells.size() > columns.size() ? SetList(field, Rest(cells, column))
                                                                : SetCell(field, cells[column])))
            Log::Error("{0}: \"{1}\" does not fit {2}", place, cells[column], name);
    }
}

} // namespace

void ReadTabs(const std::string& name, std::string_view text, const std::function<FieldValue()>& addRow)
{
    CellTexts columns;
    int number = 0;
    for (std::string_view line : Cells::Split(text, '\n')) {
        // Notes and empty lines count too, so that the number in the log is that of the line in
        // the text.
        ++number;
        if (line.ends_with('\r'))
            line.remove_suffix(1);
        if (line.starts_with('#')) {
            if (columns.empty())
                columns = CellsOf(line);
        } else if (!line.empty()) {
            // The row is filled before addRow is called again: TabTable keeps its rows in a
            // vector, which may move them when it grows.
            ReadRow(name + ":" + std::to_string(number), addRow(), columns, CellsOf(line));
        }
    }
}
