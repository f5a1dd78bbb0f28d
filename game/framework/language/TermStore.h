#pragma once

#include "game/framework/language/Language.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>

// The texts of one language, out of the files of all features. A file holds a key, and below it, a little to the right,
// the text in each language: "German = Meine Karten". "\n" is a new line, and "#" begins a note. What a language lacks
// is taken from English.
class TermStore {
public:
    void Load(Language language);
    const std::string* Find(std::string_view key) const; // null when there is none

    using Terms = std::map<std::string, std::string, std::less<>>;
    static Terms Read(std::string_view file, Language language);

private:
    Terms english;
    Terms terms;
};
