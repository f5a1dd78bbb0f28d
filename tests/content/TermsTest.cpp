#include "engine/text/Font.h"
#include "engine/text/RichText.h"
#include "game/framework/language/Language.h"
#include "game/framework/language/TermStore.h"
#include "tests/BakedContent.h"

#include <gtest/gtest.h>
#include <regex>
#include <set>

namespace {

std::set<std::string> PlaceholdersOf(const std::string& text)
{
    static const std::regex pattern(R"(\{\[?\w+\]?(?=\}))");
    std::set<std::string> found;
    for (std::sregex_iterator match(text.begin(), text.end(), pattern), end; match != end; ++match)
        found.insert(match->str());
    return found;
}

void CompareWithEnglish(const std::string& feature, Language language)
{
    auto read = [&](Language which) {
        std::string key = feature + "/" + ToText(which);
        return TermStore::Read(Assets::Get().Has(AssetKind::Text, key) ? Assets::Get().LoadText(AssetKind::Text, key)
                                                                       : "");
    };
    const TermStore::Terms terms = read(language);
    const TermStore::Terms english = read(Language::English);
    for (const auto& [key, text] : english) {
        auto translated = terms.find(key);
        if (translated == terms.end())
            ADD_FAILURE() << "content/text/" << feature << "/" << ToText(language) << ".txt lacks " << key;
        else
            EXPECT_EQ(PlaceholdersOf(translated->second), PlaceholdersOf(text)) << ToText(language) << ": " << key;
    }
    Font& font = *Font::Find(PackageOf(language).font);
    for (const auto& [key, text] : terms) {
        EXPECT_TRUE(english.contains(key)) << ToText(language) << ": " << key << " is unknown in English";
        for (char32_t character : DecodeUtf8(text))
            EXPECT_TRUE(character < ' ' || Font::For(character, font).Has(character))
                << ToText(language) << ": " << key << " has a character that no font has: " << std::hex
                << static_cast<uint32_t>(character);
    }
}

} // namespace

TEST(Terms, all_languages_say_the_same)
{
    BakedContent content;
    const std::string ending = "/English";
    for (const std::string& key : content.assets.Keys(AssetKind::Text))
        if (key.ends_with(ending))
            for (Language language : AllOf<Language>())
                if (!PackageOf(language).name.empty())
                    CompareWithEnglish(key.substr(0, key.size() - ending.size()), language);
}
