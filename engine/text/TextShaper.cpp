/*
 * Turns the characters of a paragraph into glyphs in reading order and marks before which
 * characters a line may end. Shape settles the direction first, since the runs need the level of
 * each character; then it finds the breaks, cuts the text into runs and lets HarfBuzz shape them
 * one by one, while a sprite becomes a single glyph without a font. ICU proposes the breaks, and
 * rules for single languages then take some away or move them. Iterators, buffers and working
 * lists are static and reused, so calls must not overlap.
 */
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

bool IsHiragana(char32_t character)
{
    return character >= U'ぁ' && character <= U'ゖ';
}

bool IsIdeograph(char32_t character)
{
    return character >= U'一' && character <= U'鿿';
}

// Koreans put spaces between words and like to see these whole. In Japanese, hiragana go on with the word before them
// unless that has ended as phrases do. A number stays with what it counts.
bool IsWithinWord(char32_t before, char32_t character)
{
    constexpr std::u32string_view Endings = U"はがをにでとものへてからいくばるだ";
    // Digits are settled first: no break in "3日" or "3개", while "3つ" is left as ICU has it.
    if (Font::IsDigit(before))
        return IsHangul(character) || IsIdeograph(character);
    if (!IsHiragana(character))
        return IsHangul(before) && IsHangul(character);
    // だ is among the endings, so without this a line could end in the middle of the word.
    const bool isPlea = before == U'だ' && character == U'さ'; // "ください"
    const bool isWord = IsHiragana(before) || (before >= U'ァ' && before <= U'ー') || IsIdeograph(before);
    // "食べ" holds together, as 食 is no ending; "私はたぶん" may break after は, if ICU proposes it.
    return isPlea || (isWord && Endings.find(before) == Endings.npos);
}

// It stays with the words before it, and never begins a line.
bool IsDashBetweenWords(char32_t before, char32_t character)
{
    return before == U' ' && (character == U'—' || character == U'–');
}

bool IsOfWord(char32_t character)
{
    return (U_GET_GC_MASK(static_cast<UChar32>(character)) & (U_GC_L_MASK | U_GC_M_MASK | U_GC_N_MASK)) != 0;
}

// "もう一度お試しください": the small word of politeness begins the phrase, instead of ending the one before.
void KeepPolite(const std::u32string& characters, std::vector<bool>& breaks)
{
    for (size_t i = 1; i < characters.size(); ++i)
        if (breaks[i] && (characters[i - 1] == U'お' || characters[i - 1] == U'ご') && IsIdeograph(characters[i])) {
            breaks[i] = false;
            // In "度お試" the break before 試 moves to before お, because 度 is a letter. After a blank
            // or a sign nothing is added: what was marked there stands.
            breaks[i - 1] = breaks[i - 1] || (i > 1 && IsOfWord(characters[i - 2]));
        }
}

// Thai has no blanks between words, and the dictionary that tells them apart cuts some in pieces.
void KeepThaiWords(const std::u32string& characters, std::vector<bool>& breaks)
{
    constexpr std::u32string_view Words[]{U"กระโดด", U"ของ",   U"บันทึก", U"เหรอ", U"วิดีโอ",  U"ทริป",
                                          U"ทิวลิป",   U"แครอต", U"บีตรูต", U"วิบวับ", U"แพนเค้ก"};
    for (const std::u32string_view word : Words)
        for (size_t at = characters.find(word); at != characters.npos; at = characters.find(word, at + word.size())) {
            // The dictionary may have cut inside the word only, so the place before it is opened
            // when letters run up to it; the place behind it stays as it was.
            breaks[at] = breaks[at] || (at > 0 && IsOfWord(characters[at - 1]));
            for (size_t i = at + 1; i < at + word.size(); ++i)
                breaks[i] = false;
        }
}

// "Кто-то", "Touche-le", "yo-yo": what is so short stays with its word.
bool IsBesideShortPart(const std::u32string& characters, size_t at)
{
    constexpr size_t Short = 3;
    if (characters[at - 1] != '-')
        return false;
    const size_t hyphen = at - 1;
    size_t begin = hyphen, end = at;
    while (begin > 0 && IsOfWord(characters[begin - 1]))
        --begin;
    while (end < characters.size() && IsOfWord(characters[end]))
        ++end;
    // In "Кто-то" the parts are 3 and 2 long, so the break after the hyphen goes; in "well-known"
    // they are 4 and 5, and it stays.
    return std::min(hyphen - begin, end - at) <= Short;
}

// Chinese lines may end anywhere, but read better when words stay whole, and with them the small ones that lean on the
// one before.
bool IsWithinChineseWord(const std::vector<bool>& words, char32_t character, size_t at)
{
    constexpr std::u32string_view Leaning = U"的了着著们們吗嗎呢吧啊";
    // words has one place more than there are characters, so at + 1 is within it. A leaning
    // character must be a word of its own: 着 at the start of the word "着急" may begin a line.
    return !words[at] || (words[at + 1] && Leaning.find(character) != Leaning.npos);
}

using Iterator = std::unique_ptr<icu::BreakIterator>;

Iterator LineBreaks(const std::string& language)
{
    // This ICU keyword makes Japanese break between phrases. If no iterator can be made, the
    // pointer is null, and FindBreaks checks for that.
    const std::string locale = language.starts_with("ja") ? language + "@lw=phrase" : language;
    UErrorCode error = U_ZERO_ERROR;
    return Iterator(icu::BreakIterator::createLineInstance(icu::Locale(locale.c_str()), error));
}

Iterator WordBreaks(const std::string& language)
{
    UErrorCode error = U_ZERO_ERROR;
    return Iterator(icu::BreakIterator::createWordInstance(icu::Locale(language.c_str()), error));
}

void MarkBreaks(icu::BreakIterator& iterator, const icu::UnicodeString& text, std::vector<bool>& breaks)
{
    iterator.setText(text);
    int32_t from = 0;
    size_t character = 0;
    for (int32_t at = iterator.next(); at != icu::BreakIterator::DONE; from = at, at = iterator.next()) {
        // ICU counts UTF-16 units, breaks counts whole characters: after an emoji of two units ICU
        // says 2, and the mark belongs at 1. The end is marked too, so breaks needs one place more
        // than the text.
        character += static_cast<size_t>(text.countChar32(from, at - from));
        breaks[character] = true;
    }
}

void FindBreaks(const std::u32string& characters, const std::string& language, std::vector<bool>& breaks)
{
    struct Iterators {
        Iterator lines, words;
    };
    static std::map<std::string, Iterators> ofLanguages;
    breaks.assign(characters.size() + 1, false);
    Iterators& iterators = ofLanguages[language];
    if (!iterators.lines)
        iterators = {LineBreaks(language), language.starts_with("zh") ? WordBreaks(language) : nullptr};
    // Without an iterator no place is marked, not even the end.
    if (!iterators.lines)
        return;
    const icu::UnicodeString text = icu::UnicodeString::fromUTF32(reinterpret_cast<const UChar32*>(characters.data()),
                                                                  static_cast<int32_t>(characters.size()));
    MarkBreaks(*iterators.lines, text, breaks);
    static std::vector<bool> words;
    if (iterators.words) {
        words.assign(breaks.size(), false);
        MarkBreaks(*iterators.words, text, words);
    }
    // These rules only take breaks away, and leave the start and the end alone.
    for (size_t i = 1; i < characters.size(); ++i)
        if (IsWithinWord(characters[i - 1], characters[i]) || IsDashBetweenWords(characters[i - 1], characters[i]) ||
            IsBesideShortPart(characters, i) || (iterators.words && IsWithinChineseWord(words, characters[i], i)))
            breaks[i] = false;
    // Must come after the loop: IsWithinWord finds 度 and お to be one word and would take away
    // again the break that is put between them here.
    KeepPolite(characters, breaks);
    if (language.starts_with("th"))
        KeepThaiWords(characters, breaks);
}

// Which stretches run from right to left. Numbers, names and whatever else has no letter of such a language keep their
// order and their side.
class Directions {
public:
    void Find(const std::u32string& characters, bool& isRightToLeft)
    {
        constexpr char32_t FirstRightToLeft = 0x590;
        levels.assign(characters.size(), 0);
        // Nothing below the Hebrew block runs from right to left, so such text, and an empty one,
        // skips FriBidi with all levels 0, whatever the caller prefers.
        if (std::all_of(characters.begin(), characters.end(), [](char32_t each) { return each < FirstRightToLeft; })) {
            isRightToLeft = false;
            return;
        }
        const auto length = static_cast<FriBidiStrIndex>(characters.size());
        const auto* text = reinterpret_cast<const FriBidiChar*>(characters.data());
        types.resize(characters.size());
        brackets.resize(characters.size());
        fribidi_get_bidi_types(text, length, types.data());
        fribidi_get_bracket_types(text, length, types.data(), brackets.data());
        const bool hasSuchLetters = std::any_of(types.begin(), types.end(), [](FriBidiCharType type) {
            return FRIBIDI_IS_STRONG(type) && FRIBIDI_IS_RTL(type);
        });
        // The caller's preference counts only when there is a letter to back it; otherwise the
        // first letter with a direction decides, and it is left to right if there is none.
        FriBidiParType direction = isRightToLeft && hasSuchLetters ? FRIBIDI_PAR_RTL : FRIBIDI_PAR_ON;
        if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), length, &direction, levels.data()))
            std::fill(levels.begin(), levels.end(), FriBidiLevel{0});
        isRightToLeft = FRIBIDI_IS_RTL(direction);
    }

    FriBidiLevel Of(size_t character) const { return levels[character]; }

private:
    std::vector<FriBidiCharType> types;
    std::vector<FriBidiBracketType> brackets;
    std::vector<FriBidiLevel> levels;
};

// Marks, spaces and what cannot be seen go with the letter before them: they need no font of their own.
bool GoesAlong(char32_t character)
{
    switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), character)) {
    case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_SPACE_SEPARATOR:
    case HB_UNICODE_GENERAL_CATEGORY_FORMAT:
    // The line feed is one of these: it takes the font of the run before it, and ShapeRun clears
    // that from the glyph.
    case HB_UNICODE_GENERAL_CATEGORY_CONTROL:
        return true;
    default:
        return false;
    }
}

// "1,000" and "1.99" are one piece.
bool IsWithinNumber(const std::u32string& characters, size_t at)
{
    // The comma in "1,000" stands between two digits and so takes their font instead of one looked
    // up for itself.
    return at > 0 && at + 1 < characters.size() && Font::IsDigit(characters[at - 1]) &&
           Font::IsDigit(characters[at + 1]) && characters[at] < 0x80;
}

// What the shaper takes at once: one font, one script, one direction, one look.
struct Run {
    size_t from, to;
    Font* font;
    hb_script_t script; // common: digits and signs only
    FriBidiLevel level;
    uint16_t span;

    bool Takes(const Run& next) const
    {
        // Positions are not compared: next has to be the character right behind the run. Sprites
        // all have a null font, so it is the span that keeps two neighbours apart.
        return font == next.font && level == next.level && span == next.span &&
               (script == next.script || script == HB_SCRIPT_COMMON || next.script == HB_SCRIPT_COMMON);
    }
};

hb_script_t ScriptOf(char32_t character)
{
    const hb_script_t script = hb_unicode_script(hb_unicode_funcs_get_default(), character);
    // A mark that inherits its script must not break the run of its letter, and common is what
    // Takes lets through.
    return script == HB_SCRIPT_INHERITED || script == HB_SCRIPT_UNKNOWN ? HB_SCRIPT_COMMON : script;
}

// Prices, times and names without a letter of the language's own are of one font throughout.
Font& FontOfAll(const std::u32string& characters, Font& wanted)
{
    const bool isLatin = std::ranges::all_of(characters, [](char32_t character) {
        const hb_script_t script = ScriptOf(character);
        return script == HB_SCRIPT_COMMON || script == HB_SCRIPT_LATIN;
    });
    return isLatin ? Font::ForLatin(wanted) : wanted;
}

void SplitIntoRuns(const RichText& rich, const Directions& directions, Font& wanted, std::vector<Run>& runs)
{
    runs.clear();
    for (size_t i = 0; i < rich.characters.size(); ++i) {
        const char32_t character = rich.characters[i];
        const uint16_t span = rich.spanOf[i];
        const bool isSprite = static_cast<bool>(rich.spans[span].sprite);
        const bool goesAlong = GoesAlong(character) || IsWithinNumber(rich.characters, i);
        // A blank after a sprite finds no font in the run before it and takes the wanted one, as
        // does one at the very start.
        Font* font = isSprite                            ? nullptr
                     : !goesAlong                        ? &Font::For(character, wanted)
                     : !runs.empty() && runs.back().font ? runs.back().font
                                                         : &wanted;
        const Run next{i, i + 1, font, isSprite ? HB_SCRIPT_COMMON : ScriptOf(character), directions.Of(i), span};
        if (runs.empty() || !runs.back().Takes(next)) {
            runs.push_back(next);
            continue;
        }
        runs.back().to = i + 1;
        // In "3 кг" the run begins as common and turns Cyrillic at к, if the font is the same;
        // from then on Takes refuses any other real script.
        if (runs.back().script == HB_SCRIPT_COMMON)
            runs.back().script = next.script;
    }
}

void ShapeRun(const Run& run, const std::u32string& characters, float size, hb_language_t language,
              std::vector<ShapedGlyph>& glyphs)
{
    static hb_buffer_t* buffer = hb_buffer_create();
    const bool isBackwards = run.level % 2 != 0;
    hb_buffer_reset(buffer);
    // The whole text goes in, with only the run marked for shaping: Arabic letters can then join
    // across the border of a run, and clusters are indices into the whole text.
    hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(characters.data()),
                        static_cast<int>(characters.size()), static_cast<unsigned>(run.from),
                        static_cast<int>(run.to - run.from));
    hb_buffer_set_script(buffer, run.script);
    hb_buffer_set_language(buffer, language);
    hb_buffer_set_direction(buffer, isBackwards ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_shape(run.font->Shaper(), buffer, nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
    const bool isJoined = run.script == HB_SCRIPT_ARABIC || run.script == HB_SCRIPT_DEVANAGARI;
    auto ems = [](hb_position_t units) { return static_cast<float>(units) / Font::Em; };
    for (unsigned i = 0; i < count; ++i) {
        // HarfBuzz gives a run from right to left in the order it is drawn: of three glyphs the
        // last, 2, is read first.
        const unsigned at = isBackwards ? count - 1 - i : i; // reading order, whichever way it is drawn
        const auto character = static_cast<int>(infos[at].cluster);
        ShapedGlyph glyph{run.font,
                          infos[at].codepoint,
                          character,
                          ems(positions[at].x_advance),
                          {ems(positions[at].x_offset), ems(positions[at].y_offset)},
                          size,
                          static_cast<uint8_t>(run.level),
                          isJoined};
        const char32_t letter = characters[static_cast<size_t>(character)];
        if (letter == '\n') {
            // It stays in the list, so that its place in the text is kept, but has no picture and
            // no width.
            glyph.font = nullptr;
            glyph.advance = 0;
        }
        if (letter == 0x3001 || letter == 0x3002) // comma and full stop: some fonts leave no room behind them
            glyph.advance = std::max(glyph.advance, 0.6f);
        // Glyph 0 is what a font gives for a character it does not have.
        const bool isMissing = glyph.font && glyph.glyph == 0;
        if (isMissing && !glyphs.empty() && glyphs.back().character == character)
            continue; // one box is enough for a picture made of several signs
        glyphs.push_back(glyph);
    }
}

} // namespace

void ShapedText::Shape(Font& font, float fontSize, const std::string& language, bool prefersRightToLeft)
{
    static Directions directions;
    static std::vector<Run> runs;
    isRightToLeft = prefersRightToLeft;
    directions.Find(rich.characters, isRightToLeft);
    FindBreaks(rich.characters, language, mayBreakBefore);
    SplitIntoRuns(rich, directions, FontOfAll(rich.characters, font), runs);

    glyphs.clear();
    const hb_language_t ownLetters = hb_language_from_string(language.c_str(), -1); // some have a form for a language
    for (const Run& run : runs) {
        const RichSpan& span = rich.spans[run.span];
        // A tag of 30 in text of 20 gives 1.5; 0 means that the span has no size of its own.
        const float size = span.size > 0 ? span.size / fontSize : 1;
        if (run.font) {
            ShapeRun(run, rich.characters, size, ownLetters, glyphs);
            continue;
        }
        ShapedGlyph sprite;
        sprite.character = static_cast<int>(run.from);
        // As wide as its picture at a height of 1 em, and a tenth more for room: 64 by 32 gives
        // 2.2.
        sprite.advance = span.sprite->size.x / span.sprite->size.y * 1.1f;
        sprite.size = size;
        sprite.level = static_cast<uint8_t>(run.level);
        glyphs.push_back(sprite);
    }
}
