/*
 * Picks the known name with the smallest edit distance to a wrong one and words it as a hint to
 * append to a message.
 */
#include "engine/scene/Suggestion.h"

#include <algorithm>
#include <utility>

namespace {

// How many letters must be added, removed or replaced.
size_t Distance(std::string_view a, std::string_view b)
{
    std::vector<size_t> row(b.size() + 1);
    for (size_t i = 0; i < row.size(); ++i)
        row[i] = i;
    // One row is enough: row[j] still holds the previous line, row[j - 1] the current one, and
    // diagonal the overwritten value.
    for (size_t i = 1; i <= a.size(); ++i)
        for (size_t j = 1, diagonal = std::exchange(row[0], i); j <= b.size(); ++j) {
            size_t change = diagonal + (a[i - 1] != b[j - 1]);
            diagonal = std::exchange(row[j], std::min({row[j] + 1, row[j - 1] + 1, change}));
        }
    return row.back();
}

} // namespace

std::string Suggestion(std::string_view wrong, const std::vector<std::string>& names)
{
    // "Buton" has 5 letters and allows 1 + 5 / 3 = 2 changes; "Button" needs 1.
    size_t nearest = 1 + wrong.size() / 3; // more than that is another word
    const std::string* best = nullptr;
    // On a tie the earlier name stays.
    for (const std::string& name : names)
        if (size_t distance = Distance(wrong, name); distance <= nearest && (!best || distance < nearest)) {
            nearest = distance;
            best = &name;
        }
    return best ? "; did you mean " + *best + "?" : "";
}
