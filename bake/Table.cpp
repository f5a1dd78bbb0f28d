/*
 * Reads tables of tab-separated text into rows. ReadTable takes the file whole, drops blank and
 * comment lines and has Split cut the others into fields.
 */
#include "bake/Table.h"

#include "engine/core/Files.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>

std::vector<std::string> Split(const std::string& text, const std::string& separator)
{
    std::vector<std::string> parts;
    for (size_t from = 0; from <= text.size();) {
        // A text that ends in a separator gets an empty last part: "a\t" gives "a" and "". An
        // empty text gives one empty part. The separator must not be empty, or the loop would not
        // advance.
        size_t to = std::min(text.find(separator, from), text.size());
        parts.push_back(text.substr(from, to - from));
        from = to + separator.size();
    }
    return parts;
}

std::vector<TableRow> ReadTable(const std::filesystem::path& file, size_t neededFields)
{
    std::vector<TableRow> rows;
    std::istringstream lines(ReadWhole(file));
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        // Skipped lines count too, so that the place names the line an editor shows.
        ++number;
        if (line.ends_with('\r'))
            line.pop_back();
        if (line.empty() || line[0] == '#')
            continue;
        TableRow row{Split(line, "\t"), file.filename().string() + ":" + std::to_string(number)};
        if (row.fields.size() < neededFields || row.fields[0].empty())
            throw std::runtime_error(row.place + ": \"" + line + "\" needs " + std::to_string(neededFields) +
                                     " fields with tabs between them");
        rows.push_back(std::move(row));
    }
    return rows;
}
