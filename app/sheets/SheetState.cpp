/*
 * Reads states from text files, one block each, and keeps those whose full name contains a word;
 * an empty word keeps all.
 */
#include "app/sheets/SheetState.h"

#include "engine/core/Files.h"

#include <cctype>
#include <filesystem>
#include <sstream>
#include <stdexcept>

namespace {

std::vector<SheetState> Read(const std::filesystem::path& file)
{
    std::vector<SheetState> states;
    std::string way;
    std::istringstream text(ReadWhole(file));
    for (std::string line; std::getline(text, line);) {
        line = line.substr(0, line.find('#'));
        const size_t colon = line.find(':');
        const bool isIndented = !line.empty() && std::isspace(static_cast<unsigned char>(line.front()));
        // A line at the margin with a colon begins a state: "Shop: open" gives the name "Shop" and
        // the first step " open". Lines before the first such line go to way, which each state of
        // the file gets a copy of.
        if (colon != line.npos && !isIndented) {
            states.push_back({file.stem(), line.substr(0, colon), way, ""});
            line.erase(0, colon + 1);
        }
        (states.empty() ? way : states.back().steps) += line + "\n";
    }
    return states;
}

} // namespace

std::vector<SheetState> SheetState::ReadAll(const std::string& folder, const std::string& word)
{
    std::vector<SheetState> all;
    for (const std::filesystem::path& file : FilesBelow(folder))
        for (SheetState& state : Read(file))
            if (state.FullName().find(word) != std::string::npos)
                all.push_back(std::move(state));
    if (all.empty())
        throw std::runtime_error("No state in " + folder + " is called " + word);
    return all;
}
