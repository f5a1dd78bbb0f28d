#include "game/framework/language/TermStore.h"

#include "engine/assets/Assets.h"
#include "engine/core/Trimmed.h"
#include "engine/text/RichText.h"

#include <algorithm>
#include <functional>

namespace {

std::string WithLineBreaks(std::string_view text)
{
    std::string out(text);
    for (size_t at = 0; (at = out.find("\\n", at)) != out.npos; ++at)
        out.replace(at, 2, "\n");
    return out;
}

} // namespace

TermStore::Terms TermStore::Read(std::string_view file, Language language)
{
    const std::string name = ToText(language) + " = ";
    Terms terms;
    std::string_view key;
    while (!file.empty()) {
        const size_t end = std::min(file.find('\n'), file.size());
        const std::string_view line = file.substr(0, end);
        file.remove_prefix(std::min(end + 1, file.size()));
        if (line.starts_with(' ') || line.starts_with('\t')) {
            if (const std::string_view text = Trimmed(line); text.starts_with(name))
                terms.insert_or_assign(std::string(key), WithLineBreaks(Trimmed(text.substr(name.size()))));
        } else if (!line.starts_with('#')) {
            key = Trimmed(line);
        }
    }
    return terms;
}

void TermStore::Load(Language language)
{
    english.clear();
    terms.clear();
    for (const std::string& feature : Assets::Get().Keys(AssetKind::Terms)) {
        const std::string file = Assets::Get().LoadText(AssetKind::Terms, feature);
        english.merge(Read(file, Language::English));
        if (language != Language::English)
            terms.merge(Read(file, language));
    }
}

const std::string* TermStore::Find(std::string_view key) const
{
    for (const Terms* source : {&terms, &english})
        if (auto found = source->find(key); found != source->end())
            return &found->second;
    return nullptr;
}

// Digits are in nearly all numbers, but in few texts.
std::u32string TermStore::UsualLetters() const
{
    constexpr size_t Most = 250; // of the thousands that some languages have
    constexpr int InNumbers = 1000;
    std::map<char32_t, int> uses;
    for (const char32_t sign : std::u32string_view(U"0123456789:,./%+"))
        uses[sign] = InNumbers;
    for (const auto& [key, text] : terms.empty() ? english : terms)
        for (const char32_t letter : DecodeUtf8(text))
            if (letter > U' ')
                ++uses[letter];
    std::u32string letters;
    for (const auto& [letter, count] : uses)
        letters += letter;
    std::ranges::stable_sort(letters, std::greater(), [&](char32_t letter) { return uses[letter]; });
    letters.resize(std::min(letters.size(), Most));
    return letters;
}
