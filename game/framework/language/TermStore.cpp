#include "game/framework/language/TermStore.h"

#include "engine/assets/Assets.h"

namespace {

std::string_view Trimmed(std::string_view text)
{
    constexpr std::string_view Blank = " \t\r";
    size_t first = text.find_first_not_of(Blank);
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(Blank) - first + 1);
}

std::string WithLineBreaks(std::string_view text)
{
    std::string out(text);
    for (size_t at = 0; (at = out.find("\\n", at)) != out.npos; ++at)
        out.replace(at, 2, "\n");
    return out;
}

} // namespace

TermStore::Terms TermStore::Read(std::string_view file)
{
    Terms terms;
    while (!file.empty()) {
        size_t end = std::min(file.find('\n'), file.size());
        std::string_view line = Trimmed(file.substr(0, end));
        file.remove_prefix(std::min(end + 1, file.size()));
        size_t sign = line.find(" = ");
        if (!line.starts_with('#') && sign != line.npos)
            terms.insert_or_assign(std::string(Trimmed(line.substr(0, sign))),
                                   WithLineBreaks(Trimmed(line.substr(sign + 3))));
    }
    return terms;
}

TermStore::Terms TermStore::ReadAll(Language language)
{
    Terms all;
    const std::string ending = "/" + ToText(language);
    for (const std::string& key : Assets::Get().Keys(AssetKind::Text))
        if (key.ends_with(ending))
            all.merge(Read(Assets::Get().LoadText(AssetKind::Text, key)));
    return all;
}

void TermStore::Load(Language language)
{
    english = ReadAll(Language::English);
    terms = language == Language::English ? Terms() : ReadAll(language);
}

const std::string* TermStore::Find(std::string_view key) const
{
    for (const Terms* source : {&terms, &english})
        if (auto found = source->find(key); found != source->end())
            return &found->second;
    return nullptr;
}
