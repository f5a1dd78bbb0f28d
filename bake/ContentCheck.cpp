/*
 * Checks the text of a content file by the folder its path begins with, and throws with the path
 * and what is wrong. CheckContent hands levels, layouts and terms to a checker of their own; other
 * paths pass unread. Layouts are only parsed as XML, levels are also searched for faults once they
 * are parsed, and terms are checked line by line.
 */
#include "bake/ContentCheck.h"

#include "engine/core/Trimmed.h"
#include "game/framework/language/Language.h"
#include "game/level/model/rules/level/LevelFaults.h"

#include <algorithm>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>

namespace {

void CheckLevel(const std::string& path, const std::string& text)
{
    std::string wrong;
    // Faults are gathered into one complaint, a line each; an exception replaces what was
    // gathered.
    try {
        for (const std::string& fault : FaultsOf(Plinket_LevelData::FromJson(text)))
            wrong += "\n    " + fault;
    } catch (const std::exception& error) {
        wrong = std::string(" ") + error.what();
    }
    if (!wrong.empty())
        throw std::runtime_error(path + ":" + wrong);
}

void CheckLayout(const std::string& path, const std::string& text)
{
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_buffer(text.data(), text.size());
    if (!result)
        throw std::runtime_error(path + ":" +
                                 std::to_string(1 + std::count(text.begin(), text.begin() + result.offset, '\n')) +
                                 ": " + result.description());
}

// A line a text: "    German = Meine Karten". What stands at its beginning is a key.
void CheckTerms(const std::string& path, const std::string& text)
{
    std::istringstream lines(text);
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        ++number;
        const std::string_view words = Trimmed(line);
        if (words.empty() || line[0] == '#')
            continue;
        // Splits at the first " = ", so the text behind it may hold another.
        const size_t sign = words.find(" = ");
        const bool isText = sign != words.npos && FromText<Language>(words.substr(0, sign));
        const bool isBelowKey = line[0] == ' ' || line[0] == '\t';
        // Both must agree: "    German = Hallo" is a text and "Title" without an indent is a key.
        // "German = Hallo" without an indent and "    Hallo" without a language are refused.
        if (isText != isBelowKey)
            throw std::runtime_error(path + ":" + std::to_string(number) + ": \"" + std::string(words) +
                                     (isText ? "\" belongs below its key, a little to the right"
                                             : "\" should begin with a language, as in \"German = Hallo\""));
    }
}

} // namespace

void CheckContent(const std::string& path, const std::string& text)
{
    if (path.starts_with("levels/"))
        CheckLevel(path, text);
    else if (path.starts_with("layouts/"))
        CheckLayout(path, text);
    else if (path.starts_with("terms/"))
        CheckTerms(path, text);
}
