#pragma once

#include "engine/core/Enums.h"

#include <string>
#include <string_view>

// Saved by name with the player's data, and the word before its texts in content/terms.
ENUM(Language, Unspecified, Afrikaans, Albanian, Arabic, Basque, Belarusian, Bulgarian, Catalan, ChineseSimplified,
     ChineseTraditional, Croatian, Czech, Danish, Dutch, English, Estonian, Faroese, Finnish, French, Georgian, German,
     Greek, Hebrew, Hungarian, Icelandic, Indonesian, Italian, Japanese, Korean, Latvian, Lithuanian, Macedonian,
     Malayalam, Norwegian, Persian, Polish, PortugueseBrazil, PortuguesePortugal, Romanian, Russian, SerboCroatian,
     SerbianCyrillic, SerbianLatin, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish, Ukrainian, Vietnamese, Hindi)

// What the game brings for a language it is translated into.
struct LanguagePackage {
    std::string_view name; // to be downloaded by; empty when the game does not speak the language
    std::string_view font;
};

const LanguagePackage& PackageOf(Language language);
const std::string& CultureOf(Language language);  // "pt-BR"; empty when unspecified
Language LanguageOfCode(std::string_view code);   // of "pt", "zh-Hant" or "de-AT"
Language LanguageOfDevice(std::string_view code); // as long as the player has chosen none
