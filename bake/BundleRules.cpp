/*
 * Reads a table of path beginnings and tells for a path which bundle it goes into. The constructor
 * turns rows into rules in table order and For tries them in that order, so the first match
 * decides and narrow beginnings must stand above wide ones. Match also finds the name behind a
 * "*", which For puts into the bundle's name.
 */
#include "bake/BundleRules.h"

#include "bake/Table.h"

#include <algorithm>
#include <optional>
#include <stdexcept>

namespace {

bool BeginsWith(std::string_view path, std::string_view beginning)
{
    if (!path.starts_with(beginning))
        return false;
    const std::string_view rest = path.substr(beginning.size()); // whole names only: "BG_1" is not "BG_12"
    return rest.empty() || beginning.empty() || beginning.ends_with('/') || rest[0] == '/' || rest[0] == '.';
}

// The name that the pattern's "*" stands for; none when the path does not begin like it.
std::optional<std::string> Match(std::string_view pattern, std::string_view path)
{
    const size_t star = pattern.find('*');
    // An empty name still means a match; only nullopt means there is none.
    if (star == std::string_view::npos)
        return BeginsWith(path, pattern) ? std::optional<std::string>("") : std::nullopt;
    if (!path.starts_with(pattern.substr(0, star)))
        return std::nullopt;
    const std::string_view rest = path.substr(star);
    const std::string_view name = rest.substr(0, rest.find_first_of("/."));
    if (name.empty() || !BeginsWith(rest.substr(name.size()), pattern.substr(star + 1)))
        return std::nullopt;
    return std::string(name);
}

} // namespace

BundleRules::BundleRules(const std::filesystem::path& table)
{
    for (const TableRow& row : ReadTable(table, 2)) {
        const std::string flag = row.Field(2);
        if (!flag.empty() && flag != "download")
            throw std::runtime_error(row.place + ": \"" + flag + "\" should be \"download\" or nothing");
        rules.push_back({row.fields[0], {row.fields[1], !flag.empty()}});
    }
}

BundleRules::Choice BundleRules::For(std::string_view path) const
{
    for (const Rule& rule : rules)
        if (std::optional<std::string> name = Match(rule.beginning, path)) {
            Choice choice = rule.choice;
            // choice is a copy, so the rule keeps its "*" for the next path.
            if (const size_t star = choice.bundle.find('*'); star != std::string::npos)
                choice.bundle.replace(star, 1, *name);
            return choice;
        }
    return {Base, false};
}
