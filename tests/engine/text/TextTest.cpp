/*
 * Takes texts through the steps from tags to placed glyphs and checks where lines break, which
 * glyphs are chosen and where they stand. Lay parses the text, shapes it with a font and a
 * language and then breaks it into lines; shaped and layout are members, and Line, WithStrokes and
 * X read the last result from them. Balance works on a finished layout and moves its line ends.
 */
#include "engine/text/Font.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TextShaper.h"
#include "tests/BakedContent.h"

#include <gtest/gtest.h>

namespace {

class TextTest : public testing::Test {
protected:
    // A width of 0 means that only breaks in the text itself end a line. The result is the shared
    // layout, so the next call overwrites it; whoever compares two texts has to copy the numbers
    // first.
    const TextLayout& Lay(std::string_view text, float width, const std::string& language = "en",
                          const char* font = "Baloo2-ExtraBold", bool isRightToLeft = false)
    {
        shaped.rich.Parse(text);
        shaped.Shape(*Font::Find(font), 50, language, isRightToLeft);
        layout.Lay(shaped, {.fontSize = 50, .width = width, .wraps = width > 0});
        return layout;
    }

    // Puts together the characters of the glyphs on one line. It takes one for each glyph, so a
    // letter drawn with two glyphs stands there twice.
    std::u32string Line(size_t index) const
    {
        std::u32string line;
        for (const TextLayout::Glyph& glyph : layout.glyphs)
            if (glyph.line == static_cast<int>(index))
                line += shaped.rich.characters[static_cast<size_t>(glyph.shaped->character)];
        if (line.ends_with(' ')) // hangs over the edge
            line.pop_back();
        return line;
    }

    // Puts a stroke before the first character of each line but the first, unless a line break in
    // the text already stands there. It counts characters in the raw text, so it suits only texts
    // without tags.
    std::string WithStrokes(const std::string& text) const
    {
        std::string marked;
        int character = -1;
        size_t line = 1;
        for (const char each : text) {
            // In UTF-8 the bytes that continue a character begin with the bits 10; all others
            // start a new one. The count thus matches the index that the glyphs carry.
            const bool beginsCharacter = (each & 0xC0) != 0x80;
            character += beginsCharacter;
            if (beginsCharacter && line < layout.lines.size() &&
                layout.glyphs[static_cast<size_t>(layout.lines[line].firstGlyph)].shaped->character == character) {
                ++line;
                if (!marked.ends_with('\n'))
                    marked += '|';
            }
            marked += each;
        }
        return marked;
    }

    float X(char32_t character) const // where it is drawn
    {
        for (const TextLayout::Glyph& glyph : layout.glyphs)
            if (shaped.rich.characters[static_cast<size_t>(glyph.shaped->character)] == character)
                return glyph.x;
        ADD_FAILURE() << "not drawn";
        return 0;
    }

    BakedContent content;
    ShapedText shaped;
    TextLayout layout;
};

} // namespace

TEST_F(TextTest, lines_end_between_words_and_fit_the_width)
{
    Lay("Tap three tiles of a kind to clear the board", 300);
    ASSERT_GT(layout.lines.size(), 2u);
    std::u32string joined;
    for (size_t i = 0; i < layout.lines.size(); ++i) {
        EXPECT_LE(layout.lines[i].width, 300);
        // Line drops the blank at the end, so it is put back between the lines.
        joined += (i > 0 ? U" " : U"") + Line(i);
    }
    EXPECT_EQ(joined, U"Tap three tiles of a kind to clear the board");
    EXPECT_EQ(Lay("one\ntwo<br>three", 0).lines.size(), 3u);
}

TEST_F(TextTest, no_chinese_line_begins_with_a_comma)
{
    Lay("点击三个相同的方块，就可以消除它们，清空棋盘", 260, "zh", "NotoSansSC-Black");
    ASSERT_GT(layout.lines.size(), 3u);
    for (size_t i = 0; i < layout.lines.size(); ++i)
        EXPECT_NE(Line(i)[0], U'，') << i;
}

// A stroke stands where each line ends.
TEST_F(TextTest, balanced_lines_end_where_one_pauses_or_at_least_with_a_word)
{
    struct Case {
        const char* language;
        const char* font;
        float width;
        std::string_view lines;
    };
    for (const Case& each : {
             Case{"zh", "NotoSansSC-Black", 520, "改变主意也没关系，|没有扣款。"},
             Case{"zh", "NotoSansSC-Black", 520, "两片雪花变一个|雪球。推到一起！"},
             Case{"zh", "NotoSansSC-Black", 400, "你第一次做出的|东西，朵朵都能|用来打扮。"},
             Case{"ja", "MPlusRounded-Black", 520, "星5つだと、|とてもうれしいです"},
             Case{"ja", "MPlusRounded-Black", 560, "少し待って、もう一度|お試しください。"},
             Case{"ko", "Jua", 620, "빗속에서 진흙투성이 |꼬마가 기다려요. |낫게 해 주고, 집에 데려가요."},
             Case{"th", "Mitr-SemiBold", 620, "ด่านต่อไปพร้อมแล้ว |เริ่มเลยไหม?"},
             Case{"th", "Mitr-SemiBold", 430, "ชนะด่าน แล้ว|กระโดดไปหินถัดไป"},
             Case{"en", "Baloo2-ExtraBold", 700, "Someone is snoring in here. |Let's have a look!"},
             Case{"en", "Baloo2-ExtraBold", 620, "One.\nTwo that are as long |as a line and a half"},
             Case{"ru", "MPlusRounded-Black", 520, "Пришёл граф. |Кто-то нарядит."},
             Case{"fr", "Baloo2-ExtraBold", 440, "Deux bonbons ! |Réunis-les vite."},
             Case{"de", "Baloo2-ExtraBold", 440, "Das große Lava-|Abenteuer beginnt"},
         }) {
        std::string text(each.lines);
        // The strokes only say what is expected and must not be laid out. In the first case 9
        // characters stand before the stroke, so the second line has to begin with character 9,
        // counted from 0.
        std::erase(text, '|');
        Lay(text, each.width, each.language, each.font);
        const size_t count = layout.lines.size();
        // Balancing may move the line ends but must not need more lines than plain filling did.
        layout.Balance(shaped, {.fontSize = 50, .width = each.width});
        EXPECT_EQ(layout.lines.size(), count) << text;
        EXPECT_EQ(WithStrokes(text), each.lines);
    }
}

TEST_F(TextTest, korean_keeps_its_words_whole)
{
    Lay("인터넷 연결을 확인한 후 다시 시도해 주세요", 260, "ko", "Jua");
    ASSERT_GT(layout.lines.size(), 2u);
    std::u32string read = Line(0);
    // A blank is added at each line end, so a break within a word would show up as a blank too
    // many.
    for (size_t i = 1; i < layout.lines.size(); ++i)
        read += U" " + Line(i);
    EXPECT_EQ(read, U"인터넷 연결을 확인한 후 다시 시도해 주세요");
}

TEST_F(TextTest, japanese_lines_end_with_phrases)
{
    Lay("元気にして、おうちへ連れて帰ろう。", 400, "ja", "MPlusRounded-Black");
    ASSERT_EQ(layout.lines.size(), 3u);
    EXPECT_EQ(Line(0), U"元気にして、");
    EXPECT_EQ(Line(1), U"おうちへ連れて");
    EXPECT_EQ(Line(2), U"帰ろう。");
}

TEST_F(TextTest, no_line_begins_with_a_dash)
{
    for (float width = 300; width < 900; width += 40) {
        Lay("Реклама за подарки — только по желанию", width, "ru", "MPlusRounded-Black");
        for (size_t i = 0; i < layout.lines.size(); ++i)
            EXPECT_NE(Line(i)[0], U'—') << width;
    }
}

TEST_F(TextTest, marks_stay_with_their_letters)
{
    // The narrowest widths are less than the font size and force breaks within words. Even then,
    // neighbouring glyphs of the same character have to share a line.
    for (float width = 20; width < 600; width += 10) {
        Lay("ตรวจสอบการเชื่อมต่ออินเทอร์เน็ตแล้วลองอีกครั้ง", width, "th", "Mitr-SemiBold");
        for (size_t i = 1; i < layout.glyphs.size(); ++i)
            EXPECT_TRUE(layout.glyphs[i].line == layout.glyphs[i - 1].line ||
                        layout.glyphs[i].shaped->character != layout.glyphs[i - 1].shaped->character)
                << width;
    }
}

// Both scripts come from one font, and still each needs its own shaping.
TEST_F(TextTest, letters_join_as_well_after_a_word_in_another_script)
{
    struct Case {
        const char* word;
        const char* font;
    };
    for (const Case& each :
         {Case{"क्षि", "Baloo2-ExtraBold"}, Case{"शक्ति", "Baloo2-ExtraBold"}, Case{"น้ำ", "Mitr-SemiBold"}}) {
        auto glyphs = [&](const std::string& text) {
            std::vector<unsigned> found;
            Lay(text, 0, "en", each.font);
            for (const ShapedGlyph& glyph : shaped.glyphs)
                found.push_back(glyph.glyph);
            return found;
        };
        const std::vector<unsigned> alone = glyphs(each.word);
        const std::vector<unsigned> after = glyphs("OK " + std::string(each.word));
        // The three glyphs of O, K and the blank are skipped; the rest must be the very glyphs the
        // word has when it stands alone.
        EXPECT_EQ(std::vector<unsigned>(after.begin() + 3, after.end()), alone) << each.word;
    }
}

TEST_F(TextTest, spacing_leaves_marks_and_joined_letters_together)
{
    // Shapes the text once and lays it out twice, without and with 10 of spacing. What is returned
    // is the width gained, so it counts the gaps that were widened.
    auto growth = [&](const char* text, const char* font, bool isRightToLeft = false) {
        const float before = Lay(text, 0, "en", font, isRightToLeft).size.x;
        layout.Lay(shaped, {.fontSize = 50, .characterSpacing = 10});
        return layout.size.x - before;
    };
    // Three letters have two gaps, 2 * 10 = 20. The Thai text is two letters with a mark each, so
    // it has one gap, and the joined Arabic letters have none.
    EXPECT_FLOAT_EQ(growth("abc", "Baloo2-ExtraBold"), 20);
    EXPECT_FLOAT_EQ(growth("น้น้", "Mitr-SemiBold"), 10);
    EXPECT_FLOAT_EQ(growth("مرحبا", "Lalezar", true), 0);
}

TEST_F(TextTest, arabic_runs_to_the_left_and_its_numbers_to_the_right)
{
    Lay("بقي 25 قطعة", 0, "ar", "Lalezar", true);
    // From the left stand the last letter, then 2, then 5, then the first letter: the words run
    // leftwards, the digits within the number do not.
    EXPECT_GT(X(U'ب'), X(U'2'));
    EXPECT_LT(X(U'2'), X(U'5'));
    EXPECT_GT(X(U'5'), X(U'ة'));

    // Kept as a number, since the next Lay replaces the glyphs.
    unsigned joined = layout.glyphs[0].shaped->glyph;
    Lay("ب", 0, "ar", "Lalezar", true);
    EXPECT_NE(layout.glyphs[0].shaped->glyph, joined) << "letters take the form of their place in the word";
}

TEST_F(TextTest, what_has_no_arabic_letter_keeps_its_order_and_its_side)
{
    Lay("×3", 0, "ar", "Lalezar", true);
    EXPECT_LT(X(U'×'), X(U'3'));
    // Right to left was asked for, but without an Arabic letter the text is laid from left to
    // right.
    EXPECT_FALSE(shaped.isRightToLeft);
}

TEST_F(TextTest, other_fonts_lend_what_a_font_lacks)
{
    Lay("a漢Жقไ한", 0);
    for (const TextLayout::Glyph& glyph : layout.glyphs) {
        // Glyph 0 is the one a font shows for what it lacks. Only the first character is found in
        // the font that was asked for, the others come from elsewhere.
        EXPECT_NE(glyph.shaped->glyph, 0u) << glyph.shaped->character;
        EXPECT_EQ(glyph.shaped->font->Name() == "Baloo2-ExtraBold", glyph.shaped->character == 0);
    }
}

TEST_F(TextTest, what_no_font_has_is_one_box)
{
    Lay("a👍🏽b", 0); // a hand and the colour of its skin
    // The hand and its colour are two characters but make one box, which together with a and b
    // gives three glyphs.
    ASSERT_EQ(layout.glyphs.size(), 3u);
    EXPECT_EQ(layout.glyphs[1].shaped->glyph, 0u);
}

TEST(RichTextTest, tags_say_how_a_stretch_looks)
{
    RichText rich;
    rich.Parse("a<color=#FF0000>b<size=40>c</size></color><b>d</b> <3 <x>");
    // What only looks like a tag stays in the text, as <3 and <x> do.
    EXPECT_EQ(rich.characters, U"abcd <3 <x>");
    auto span = [&](size_t at) { return rich.spans[rich.spanOf[at]]; };
    EXPECT_FALSE(span(0).color);
    EXPECT_EQ(span(1).color, Color(1, 0, 0));
    EXPECT_EQ(span(2).color, Color(1, 0, 0));
    EXPECT_EQ(span(2).size, 40);
    EXPECT_TRUE(span(3).isBold);
    // The blank behind the closed tags has no style left over from them.
    EXPECT_EQ(span(4), RichSpan());
    // Here even real tags stay as they are written, and the tab becomes a blank.
    rich.TakePlain("<b>me</b>\t!");
    EXPECT_EQ(rich.characters, U"<b>me</b> !");
}
