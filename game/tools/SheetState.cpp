/*
 * Reads files of scripted states and tells what a state's steps end with. ReadAll runs Read over
 * the files below a folder and keeps the states whose full names hold the word; EndsWithWait and
 * OpenedAtEnd work on the text of the steps alone, without playing them.
 */
#include "game/tools/SheetState.h"

#include "engine/core/Files.h"

#include <algorithm>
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
        // A colon in an indented line belongs to a step and begins no state.
        const bool isIndented = !line.empty() && std::isspace(static_cast<unsigned char>(line.front()));
        if (colon != line.npos && !isIndented) {
            // By now way is complete, as lines go to it only while states is empty. What follows
            // the colon is left in line and becomes the first step.
            states.push_back({file.stem(), line.substr(0, colon), way, ""});
            line.erase(0, colon + 1);
        }
        (states.empty() ? way : states.back().steps) += line + "\n";
    }
    return states;
}

} // namespace

bool SheetState::EndsWithWait() const
{
    // For "open Shop; wait 2;" end lies behind the 2, and begin at the w of the last step.
    const size_t end = steps.find_last_not_of("; \n") + 1;
    const size_t before = steps.find_last_of(";\n", end - 1);
    const size_t begin = steps.find_first_not_of(' ', before == steps.npos ? 0 : before + 1);
    return steps.compare(begin, 5, "wait ") == 0;
}

std::string SheetState::OpenedAtEnd() const
{
    // "open Shop; wait 1" gives Shop, and "open Shop; tap More_Btn" nothing, since a step other
    // than a wait takes the form back.
    std::string form;
    std::istringstream lines(steps);
    for (std::string line; std::getline(lines, line);) {
        std::istringstream parts(line);
        for (std::string part; std::getline(parts, part, ';');) {
            std::string step, word;
            std::istringstream(part) >> step >> word;
            if (!step.empty() && step != "wait")
                form = step == "open" ? word : "";
        }
    }
    return form;
}

std::vector<SheetState> SheetState::ReadAll(const std::string& folder, const std::string& word)
{
    std::string wanted = word; // also as the picture is called
    std::ranges::replace(wanted, '-', ' ');
    std::vector<SheetState> all;
    for (const std::filesystem::path& file : FilesBelow(folder))
        for (SheetState& state : Read(file))
            if (state.FullName().find(wanted) != std::string::npos)
                all.push_back(std::move(state));
    if (all.empty())
        throw std::runtime_error("No state in " + folder + " is called " + word);
    return all;
}
