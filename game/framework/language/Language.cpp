/*
 * Links the game's languages to their packages, their culture names and the codes devices send.
 * LanguageOfCode cuts a code down to its tongue, settles Chinese and Portuguese itself and looks
 * the others up through CultureOf, so that table serves both directions. LanguageOfDevice adds one
 * exception on top. A code without a match ends as Unspecified, for which PackageOf gives an empty
 * name.
 */
#include "game/framework/language/Language.h"

#include <array>

const LanguagePackage& PackageOf(Language language)
{
    // Its empty name is what CheckLanguageSupport tests for.
    static constexpr LanguagePackage None;
    static constexpr LanguagePackage Default{"DefaultLanguage", "Baloo2-ExtraBold"};
    static constexpr LanguagePackage Chinese{"ChineseLanguage", "NotoSansSC-Black"};
    // Shares a package with Chinese but not the font, so IsNeedDownLoadLanguagePackage is true for
    // a device in Vietnamese or Russian as well.
    static constexpr LanguagePackage Vietnamese{"ChineseLanguage", "Baloo2-ExtraBold"};
    static constexpr LanguagePackage Russian{"ChineseLanguage", "MPlusRounded-Black"};
    static constexpr LanguagePackage Arabic{"ArabicLanguage", "Lalezar"};
    static constexpr LanguagePackage Japanese{"JapaneseLanguage", "MPlusRounded-Black"};
    static constexpr LanguagePackage Korean{"KoreanLanguage", "Jua"};
    static constexpr LanguagePackage Thai{"ThaiLanguage", "Mitr-SemiBold"};
    static constexpr LanguagePackage Hindi{"HindiLanguage", "Baloo2-ExtraBold"};
    switch (language) {
    case Language::English:
    case Language::French:
    case Language::German:
    case Language::Indonesian:
    case Language::Italian:
    case Language::Polish:
    case Language::PortuguesePortugal:
    case Language::Spanish:
    case Language::Turkish:
        return Default;
    case Language::ChineseSimplified:
    case Language::ChineseTraditional:
        return Chinese;
    case Language::Vietnamese:
        return Vietnamese;
    case Language::Russian:
        return Russian;
    case Language::Arabic:
        return Arabic;
    case Language::Japanese:
        return Japanese;
    case Language::Korean:
        return Korean;
    case Language::Thai:
        return Thai;
    case Language::Hindi:
        return Hindi;
    default:
        return None;
    }
}

const std::string& CultureOf(Language language)
{
    // In the order of the enumeration
    static const std::array<std::string, 52> cultures{
        "",      "af-ZA", "sq-AL", "ar-SA", "eu-ES", "be-BY", "bg-BG", "ca-ES", "zh-CN",      "zh-TW",      "hr-HR",
        "cs-CZ", "da-DK", "nl-NL", "en-US", "et-EE", "fo-FO", "fi-FI", "fr-FR", "ka-GE",      "de-DE",      "el-GR",
        "he-IL", "hu-HU", "is-IS", "id-ID", "it-IT", "ja-JP", "ko-KR", "lv-LV", "lt-LT",      "mk-MK",      "ml-IN",
        "nb-NO", "fa-IR", "pl-PL", "pt-BR", "pt-PT", "ro-RO", "ru-RU", "sh-HR", "sr-Cyrl-RS", "sr-Latn-RS", "sk-SK",
        "sl-SI", "es-ES", "sv-SE", "th-TH", "tr-TR", "uk-UA", "vi-VN", "hi-IN"};
    // German, for one, is value 20 and finds "de-DE" at 20; a value beyond the table gets the
    // empty name of Unspecified.
    auto index = static_cast<size_t>(language);
    return cultures[index < cultures.size() ? index : 0];
}

Language LanguageOfDevice(std::string_view code)
{
    const Language language = LanguageOfCode(code);
    return language == Language::Hindi ? Language::Unspecified : language; // players in India choose it themselves
}

Language LanguageOfCode(std::string_view code)
{
    std::string_view tongue = code.substr(0, code.find_first_of("-_"));
    if (tongue == "in") // its code until 1989, which many devices still send
        tongue = "id";
    // A written "Hans" outranks the region: "zh-Hans-HK" is simplified, "zh-HK" traditional, and
    // plain "zh" falls through to simplified.
    if (tongue == "zh" && code.find("Hans") == code.npos) {
        for (std::string_view traditional : {"Hant", "TW", "HK", "MO"})
            if (code.find(traditional) != code.npos)
                return Language::ChineseTraditional;
    }
    if (tongue == "zh")
        return Language::ChineseSimplified;
    // Has to come before the loop, which would stop at "pt-BR", and that language has no package.
    if (tongue == "pt")
        return Language::PortuguesePortugal; // the only one we speak
    if (tongue.empty())
        return Language::Unspecified;
    // The region is ignored: "de-AT" is looked up as "de-" and finds "de-DE". The hyphen makes the
    // whole tongue count, not just its start.
    for (Language language : AllOf<Language>())
        if (CultureOf(language).starts_with(std::string(tongue) + "-"))
            return language;
    return Language::Unspecified;
}
