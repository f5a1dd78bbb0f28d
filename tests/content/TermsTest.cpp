/*
 * Compares the terms of each feature in every language that has a named package with the English
 * ones. Each file is read once per language, and Faults puts what is missing, unknown, differently
 * filled in or impossible to draw into one line. The lines are gathered over all features and
 * reported together.
 */
#include "engine/text/Font.h"
#include "engine/text/RichText.h"
#include "game/framework/language/Language.h"
#include "game/framework/language/TermStore.h"
#include "tests/BakedContent.h"

#include <gtest/gtest.h>
#include <regex>
#include <set>

namespace {

// As a set, the placeholders may change their order or be repeated: "{0} of {1}" and "{1}: {0}"
// count as the same.
std::set<std::string> PlaceholdersOf(const std::string& text)
{
    // The closing brace is only looked at and not taken, so "{[NAME]}" is found as "{[NAME]".
    static const std::regex pattern(R"(\{\[?\w+\]?(?=\}))");
    std::set<std::string> found;
    for (std::sregex_iterator match(text.begin(), text.end(), pattern), end; match != end; ++match)
        found.insert(match->str());
    return found;
}

// One line for each language: what it lacks, and what is wrong.
std::string Faults(const TermStore::Terms& english, const TermStore::Terms& terms, Language language)
{
    std::string missing, wrong;
    Font& font = *Font::Find(PackageOf(language).font);
    for (const auto& [key, text] : english) {
        const auto translated = terms.find(key);
        if (translated == terms.end())
            missing += (missing.empty() ? " lacks " : ", ") + key;
        else if (PlaceholdersOf(translated->second) != PlaceholdersOf(text))
            wrong += "; other placeholders in " + key;
    }
    for (const auto& [key, text] : terms) {
        if (!english.contains(key))
            wrong += "; unknown in English: " + key;
        // Control characters such as line breaks need no picture in a font. One complaint for each
        // text is enough, hence the break.
        for (char32_t character : DecodeUtf8(text))
            if (character >= ' ' && !Font::For(character, font).Has(character)) {
                wrong += "; no font has a character of " + key;
                break;
            }
    }
    return missing + wrong;
}

} // namespace

TEST(Terms, all_languages_say_the_same)
{
    BakedContent content;
    // Kept over all features, because a key may stand in only one of them.
    std::set<std::string> known;
    std::string faults;
    for (const std::string& feature : content.assets.Keys(AssetKind::Terms)) {
        const std::string file = content.assets.LoadText(AssetKind::Terms, feature);
        const TermStore::Terms english = TermStore::Read(file, Language::English);
        for (Language language : AllOf<Language>())
            if (!PackageOf(language).name.empty())
                if (const std::string found = Faults(english, TermStore::Read(file, language), language);
                    !found.empty())
                    faults += "\ncontent/terms/" + feature + ".txt: " + ToText(language) + found;
        for (const auto& [key, text] : english)
            EXPECT_TRUE(known.insert(key).second) << key << " stands in two features";
    }
    EXPECT_TRUE(faults.empty()) << faults;
}
