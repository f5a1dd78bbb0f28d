#include "engine/text/TextShaper.h"

#include "engine/text/Font.h"

#include <fribidi.h>
#include <hb.h>
#include <map>
#include <memory>
#include <unicode/brkiter.h>

namespace {

bool IsHangul(char32_t character)
{
    return character >= U'가' && character <= U'힣';
}

std::vector<bool> FindBreaks(const std::u32string& characters, const std::string& language)
{
    std::vector<bool> breaks(characters.size() + 1, false);
    static std::map<std::string, std::unique_ptr<icu::BreakIterator>> iterators;
    std::unique_ptr<icu::BreakIterator>& iterator = iterators[language];
    UErrorCode error = U_ZERO_ERROR;
    if (!iterator) {
        const std::string locale = language.starts_with("ja") ? language + "@lw=phrase" : language;
        iterator.reset(icu::BreakIterator::createLineInstance(icu::Locale(locale.c_str()), error));
    }
    if (!iterator)
        return breaks;
    icu::UnicodeString text = icu::UnicodeString::fromUTF32(reinterpret_cast<const UChar32*>(characters.data()),
                                                            static_cast<int32_t>(characters.size()));
    iterator->setText(text);
    for (int32_t at = iterator->next(); at != icu::BreakIterator::DONE; at = iterator->next())
        breaks[static_cast<size_t>(text.countChar32(0, at))] = true;
    // Koreans put spaces between words and like to see these whole.
    for (size_t i = 1; i < characters.size(); ++i)
        if (IsHangul(characters[i - 1]) && IsHangul(characters[i]))
            breaks[i] = false;
    return breaks;
}

std::vector<FriBidiLevel> FindLevels(const std::u32string& characters, bool& isRightToLeft)
{
    auto length = static_cast<FriBidiStrIndex>(characters.size());
    std::vector<FriBidiCharType> types(characters.size());
    std::vector<FriBidiBracketType> brackets(characters.size());
    std::vector<FriBidiLevel> levels(characters.size());
    const auto* text = reinterpret_cast<const FriBidiChar*>(characters.data());
    fribidi_get_bidi_types(text, length, types.data());
    fribidi_get_bracket_types(text, length, types.data(), brackets.data());
    // Numbers, names and whatever else has no letter of such a language keep their order and their side.
    const bool hasSuchLetters = std::any_of(types.begin(), types.end(), [](FriBidiCharType type) {
        return FRIBIDI_IS_STRONG(type) && FRIBIDI_IS_RTL(type);
    });
    FriBidiParType direction = isRightToLeft && hasSuchLetters ? FRIBIDI_PAR_RTL : FRIBIDI_PAR_ON;
    if (length &&
        !fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), length, &direction, levels.data()))
        std::fill(levels.begin(), levels.end(), FriBidiLevel{0});
    isRightToLeft = FRIBIDI_IS_RTL(direction);
    return levels;
}

bool IsMark(char32_t character) // belongs to the letter before it, and so to that letter's font
{
    return hb_unicode_general_category(hb_unicode_funcs_get_default(), character) ==
               HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK ||
           character == 0x200d || character == 0x200c;
}

struct Run {
    size_t from, to;
    Font* font;
    FriBidiLevel level;
    uint16_t span;
};

std::vector<Run> SplitIntoRuns(const RichText& rich, const std::vector<FriBidiLevel>& levels, Font& wanted)
{
    std::vector<Run> runs;
    for (size_t i = 0; i < rich.characters.size(); ++i) {
        char32_t character = rich.characters[i];
        bool follows = !runs.empty() && (IsMark(character) || character == ' ') && runs.back().level == levels[i];
        Font& font = follows ? *runs.back().font : Font::For(character, wanted);
        if (!runs.empty() && runs.back().font == &font && runs.back().level == levels[i] &&
            runs.back().span == rich.spanOf[i])
            runs.back().to = i + 1;
        else
            runs.push_back({i, i + 1, &font, levels[i], rich.spanOf[i]});
    }
    return runs;
}

void ShapeRun(const Run& run, const std::u32string& characters, float size, hb_buffer_t* buffer,
              std::vector<ShapedGlyph>& glyphs)
{
    hb_buffer_reset(buffer);
    hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(characters.data()),
                        static_cast<int>(characters.size()), static_cast<unsigned>(run.from),
                        static_cast<int>(run.to - run.from));
    hb_buffer_guess_segment_properties(buffer);
    hb_buffer_set_direction(buffer, run.level % 2 ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_shape(run.font->Shaper(), buffer, nullptr, 0);
    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
    constexpr float Em = 64.0f * Font::RasterSize;
    for (unsigned i = 0; i < count; ++i) {
        unsigned at = run.level % 2 ? count - 1 - i : i; // reading order, whichever way it is drawn
        glyphs.push_back(
            {run.font,
             infos[at].codepoint,
             static_cast<int>(infos[at].cluster),
             static_cast<float>(positions[at].x_advance) / Em,
             {static_cast<float>(positions[at].x_offset) / Em, static_cast<float>(positions[at].y_offset) / Em},
             size,
             static_cast<uint8_t>(run.level)});
    }
}

} // namespace

ShapedText ShapedText::Shape(RichText text, Font& font, float fontSize, const std::string& language,
                             bool prefersRightToLeft)
{
    ShapedText shaped;
    shaped.rich = std::move(text);
    shaped.isRightToLeft = prefersRightToLeft;
    std::vector<FriBidiLevel> levels = FindLevels(shaped.rich.characters, shaped.isRightToLeft);
    shaped.mayBreakBefore = FindBreaks(shaped.rich.characters, language);
    static hb_buffer_t* buffer = hb_buffer_create();
    for (const Run& run : SplitIntoRuns(shaped.rich, levels, font)) {
        const RichSpan& span = shaped.rich.spans[run.span];
        float size = span.size > 0 ? span.size / fontSize : 1;
        if (span.sprite)
            shaped.glyphs.push_back({nullptr,
                                     0,
                                     static_cast<int>(run.from),
                                     span.sprite->size.x / span.sprite->size.y * 1.1f,
                                     {},
                                     size,
                                     static_cast<uint8_t>(run.level)});
        else
            ShapeRun(run, shaped.rich.characters, size, buffer, shaped.glyphs);
    }
    return shaped;
}
