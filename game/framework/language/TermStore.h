#pragma once

#include "game/framework/language/Language.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>

// The texts of one language, out of all files that features have for it: lines "Key = text", "\n" for a new line, "#"
// before a note. What a language lacks is taken from English.
class TermStore {
public:
    void Load(Language language);
    const std::string* Find(std::string_view key) const; // null when there is none

    using Terms = std::map<std::string, std::string, std::less<>>;
    static Terms Read(std::string_view file);

private:
    static Terms ReadAll(Language language);

    Terms english;
    Terms terms;
};
