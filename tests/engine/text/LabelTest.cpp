/*
 * Checks labels by the mesh they build and, where sharpness or lost textures matter, by the
 * picture that is drawn. AddLabel puts a Text on the canvas of the drawing fixture; the tests then
 * change its text, size or look and ask again for CurrentMesh or CharacterBounds, which must
 * reflect the change at once. The language is shared by all labels, so the test that changes it
 * sets it back.
 */
#include "engine/text/LocalNumber.h"
#include "engine/text/Text.h"
#include "tests/BakedContent.h"
#include "tests/engine/render/DrawingTest.h"

#include <GLES3/gl3.h>
#include <map>

namespace {

class LabelTest : public DrawingTest {
protected:
    Text& AddLabel(std::string text, Vec2 size = {600, 80})
    {
        Text& label = canvas->AddChild("label").Add<Text>();
        label.SetSize(size);
        label.SetFontSize(50);
        label.SetText(std::move(text));
        return label;
    }

    // Each drawn letter or dot is a rectangle of four vertices; blanks and line breaks have none.
    static size_t Quads(Text& label) { return label.CurrentMesh().vertices.size() / 4; }

    BakedContent content;
};

} // namespace

TEST_F(LabelTest, long_labels_shrink_to_their_room_but_stay_readable)
{
    Text& label = AddLabel("Gartenverschönerungsverein", {500, 60});
    EXPECT_LT(label.CharacterBounds(0).height, 50);
    EXPECT_LE(label.CurrentMesh().Bounds().width, 510);
    label.SetSize({200, 60});
    EXPECT_LE(label.CurrentMesh().Bounds().width, 210) << "below its smallest size, rather than over its neighbours";
    // Far too narrow even for small letters, so here the text may stick out, as long as it can be
    // read.
    label.SetSize({20, 60});
    EXPECT_GT(label.CharacterBounds(0).height, 12);
}

TEST_F(LabelTest, with_ellipsis_a_text_keeps_its_size_and_ends_in_dots)
{
    Text& label = AddLabel("", {300, 60});
    label.SetOverflow(TextOverflow::Ellipsis);
    for (const char* name :
         {"Alexandrovich the gardener", "الكسندروفيتش البستاني العظيم", "最高の庭師アレクサンドロビッチ"}) {
        label.SetText(name);
        EXPECT_LE(label.CurrentMesh().Bounds().width, 310) << name;
        EXPECT_EQ(label.CharacterBounds(0).height, 50) << name;
        // Fewer rectangles than characters, dots included, shows that the end was cut off.
        EXPECT_LT(Quads(label), static_cast<size_t>(label.CharacterCount())) << name;
    }
    label.SetText("Anna");
    // This name fits, so there are its four letters and no dots.
    EXPECT_EQ(Quads(label), 4u);
    label.SetSize({0.5f, 60}); // not even the dots
    EXPECT_EQ(Quads(label), 1u);
    label.SetSize({300, 10});
    label.SetText("");
    EXPECT_EQ(Quads(label), 0u);
}

TEST_F(LabelTest, typed_letter_by_letter_all_appear)
{
    Text& label = AddLabel("ab\ncd", {600, 300});
    for (int shown = 0; shown <= label.CharacterCount(); ++shown) {
        label.SetVisibleCharacters(shown);
        // The line break is the third character and draws nothing: with 3 shown there are 2
        // rectangles, with all 5 there are 4.
        EXPECT_EQ(Quads(label), static_cast<size_t>(shown < 3 ? shown : shown - 1));
    }
}

TEST_F(LabelTest, the_next_letter_goes_behind_blanks_and_to_the_left_in_arabic)
{
    Text& label = AddLabel("a");
    label.SetAlign(TextAlign::Left);
    // The index just behind the last character is allowed and tells where the next one would go.
    const float behindLetter = label.CharacterBounds(1).x;
    label.SetText("a ");
    EXPECT_GT(label.CharacterBounds(2).x, behindLetter + 5);
    label.SetText("مر");
    EXPECT_LT(label.CharacterBounds(2).x, label.CharacterBounds(0).x);
}

TEST_F(LabelTest, sizes_in_tags_hold_whatever_the_size_of_the_rest)
{
    Text& label = AddLabel("a<size=30>b</size>");
    EXPECT_FLOAT_EQ(label.CharacterBounds(1).height, 30);
    label.SetFontSize(40);
    // If the tag were taken in proportion to the rest, 30 of 50 would now have become 24.
    EXPECT_FLOAT_EQ(label.CharacterBounds(1).height, 30);
}

TEST_F(LabelTest, effects_are_asked_once_for_each_letter)
{
    Text& label = AddLabel("abc");
    label.SetPreset("Btn_Green");
    std::vector<int> asked;
    label.SetGlyphEffect([&](Text::Glyph& glyph) { asked.push_back(glyph.index); });
    // Called only so that the mesh is built, which is when the effect is asked.
    label.CurrentMesh();
    EXPECT_EQ(asked, (std::vector<int>{0, 1, 2}));
}

TEST_F(LabelTest, outlines_and_struck_prices_are_drawn_in_one_go)
{
    Text& label = AddLabel("<s>$24.99</s> $9.99");
    label.SetPreset("Btn_Green");
    EXPECT_EQ(label.CurrentMesh().runs.size(), 1u);
}

TEST_F(LabelTest, letters_stay_sharp_in_an_object_that_is_scaled)
{
    Text& label = AddLabel("l");
    label.SetPreset("BodyLight");
    label.SetScale(8);
    Draw();
    int white = 0;
    int blurred = 0;
    // Takes 100 samples across the upright stroke, 4 apart. More than 10 must be fully white, and
    // at most 3 may lie in between, which leaves room for little more than its two edges. A small
    // bitmap blown up eight times would have wide grey borders.
    for (float x = -200; x < 200; x += 4) {
        const float light = ColorAt({x, 0}).r;
        white += light >= 0.95f;
        blurred += light > 0.05f && light < 0.95f;
    }
    EXPECT_GT(white, 10);
    EXPECT_LE(blurred, 3);
}

TEST_F(LabelTest, many_new_letters_come_with_several_pictures_so_that_none_takes_long)
{
    static char32_t letter = 0x5000; // when the test is repeated, these have been drawn
    std::string rare;
    // Writes each letter as the three bytes of UTF-8: 0x5000 becomes E5 80 80. This form holds
    // from 0x800 to 0xFFFF.
    for (int i = 0; i < 128; ++i, ++letter)
        rare += {static_cast<char>(0xE0 | letter >> 12), static_cast<char>(0x80 | (letter >> 6 & 63)),
                 static_cast<char>(0x80 | (letter & 63))};
    Text& label = AddLabel(rare, {1000, 1000});
    screen->renderer.DrawFrame();
    // One frame does not get through 128 new letters, so the renderer has to say that something is
    // still to come.
    EXPECT_FALSE(screen->renderer.IsComplete());
    Draw();
    EXPECT_EQ(Quads(label), 128u);
}

TEST_F(LabelTest, letters_come_back_after_the_device_lost_them)
{
    AddLabel("Well done 100").SetPreset("Btn_Green");
    AddLabel("最高").SetFontSize(120); // from a larger bitmap
    Draw();
    const std::vector<uint8_t> before = picture.pixels;
    // Plays the loss by deleting the textures behind the renderer's back; names that are not in
    // use are ignored by OpenGL.
    for (GLuint name = 1; name < 100; ++name)
        glDeleteTextures(1, &name);
    screen->renderer.Restore();
    Draw();
    EXPECT_TRUE(picture.pixels == before);
}

TEST_F(LabelTest, numbers_are_grouped_as_the_language_does)
{
    Text& label = AddLabel("");
    for (const auto& [language, number] : std::map<std::string, std::string>{
             {"en-US", "1,234,567"}, {"de-DE", "1.234.567"}, {"fr-FR", "1\u00A0234\u00A0567"}}) {
        Text::SetLanguage(language, "Baloo2-ExtraBold", false);
        // The number is set anew after each change of language, as the grouping is compared for
        // the language just chosen.
        label.SetNumber(1234567);
        EXPECT_EQ(label.GetText(), number);
        EXPECT_EQ(LocalNumber(12.34, "F1"), language == "en-US" ? "12.3" : "12,3");
    }
    Text::SetLanguage("en", "Baloo2-ExtraBold", false);
}
