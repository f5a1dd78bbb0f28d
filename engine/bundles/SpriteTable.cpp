/*
 * Writes and reads sprites.tsv, a line of fifteen fields with tabs between them for each sprite.
 * Fields are known by their position alone, so the writer and the reader must keep the same order.
 * Nothing is escaped: keys and pages must hold neither tabs nor line breaks.
 */
#include "engine/bundles/SpriteTable.h"

#include "engine/core/Format.h"

#include <charconv>
#include <stdexcept>

namespace {

// Cuts the first field off the caller's line: "a\tb" gives "a" and leaves "b". Without a tab the
// whole rest is the field and the line becomes empty.
std::string_view TakeField(std::string_view& line)
{
    size_t tab = std::min(line.find('\t'), line.size());
    std::string_view field = line.substr(0, tab);
    line.remove_prefix(std::min(tab + 1, line.size()));
    return field;
}

template <class T> void TakeNumber(std::string_view& line, T& number)
{
    std::string_view field = TakeField(line);
    // A line with too few fields ends here as well, since an empty field is no number.
    if (std::from_chars(field.data(), field.data() + field.size(), number).ec != std::errc())
        throw std::runtime_error("sprites.tsv is damaged");
}

} // namespace

std::string WriteSpriteTable(const std::vector<SpriteRow>& rows)
{
    std::string text;
    for (const SpriteRow& row : rows)
        text +=
            Format("{0}\t{1}\t{2}\t{3}\t{4}\t{5}\t{6}\t{7}\t{8}\t{9}\t{10}\t{11}\t{12}\t{13}\t{14}\n", row.key,
                   row.page, row.x, row.y, row.width, row.height, row.size.x, row.size.y, row.trimmed.x, row.trimmed.y,
                   row.scale, row.margins.left, row.margins.top, row.margins.right, row.margins.bottom);
    return text;
}

std::vector<SpriteRow> ReadSpriteTable(std::string_view text)
{
    std::vector<SpriteRow> rows;
    while (!text.empty()) {
        // The last line may lack its line break; find() then returns npos, which is cut down to
        // the size.
        size_t end = std::min(text.find('\n'), text.size());
        std::string_view line = text.substr(0, end);
        text.remove_prefix(std::min(end + 1, text.size()));
        if (line.empty())
            continue;
        SpriteRow& row = rows.emplace_back();
        row.key = TakeField(line);
        row.page = TakeField(line);
        for (int* number : {&row.x, &row.y, &row.width, &row.height})
            TakeNumber(line, *number);
        for (float* number : {&row.size.x, &row.size.y, &row.trimmed.x, &row.trimmed.y, &row.scale, &row.margins.left,
                              &row.margins.top, &row.margins.right, &row.margins.bottom})
            TakeNumber(line, *number);
    }
    return rows;
}
