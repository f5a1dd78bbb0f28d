/*
 * Reads the term files of all features into one map for English and one for the chosen language.
 * Load fills both through Read, and Find asks the chosen language before English.
 */
#include "game/framework/language/TermStore.h"

#include "engine/assets/Assets.h"
#include "engine/core/Trimmed.h"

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
        // An indented line belongs to the last key above it, and only the line of the wanted
        // language is kept. Within a file a later text replaces an earlier one.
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
    // Pointers that Find gave out earlier are invalid after this.
    english.clear();
    terms.clear();
    for (const std::string& feature : Assets::Get().Keys(AssetKind::Terms)) {
        const std::string file = Assets::Get().LoadText(AssetKind::Terms, feature);
        // merge keeps entries already there, so the first file wins when two hold the same key.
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
