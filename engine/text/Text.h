#pragma once

#include "engine/core/Format.h"
#include "engine/render/Graphic.h"
#include "engine/text/TextStyle.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

ENUM(TextAlign, Left, Center, Right)
ENUM(TextVerticalAlign, Top, Middle, Bottom)
ENUM(TextOverflow, Shrink, Wrap, Overflow, Ellipsis)

// A line or a paragraph in any of our languages. Understands <b>, <color=#RRGGBB>, <size=40>, <s>, <br> and
// <sprite="Atlas[name]">; anything else in angle brackets is shown as it stands. Text that does not fit its rectangle
// is made smaller down to minSize, wrapping first where it may, and further before it would cover its neighbours; with
// Ellipsis it keeps its size and ends in three dots. Wrap uses several lines even where there is room for one only.
//
// Characters are counted without tags; a line break is one.
class Text : public Graphic {
public:
    const std::string& GetText() const { return text; }
    void SetText(std::string newText);
    void SetNumber(double number); // whole, with thousands separators
    template <class... Arguments> void SetFormat(std::string_view pattern, const Arguments&... arguments)
    {
        SetText(Format(pattern, arguments...));
    }

    void SetFont(std::string_view font);     // a family of the font list; empty: the current language's
    void SetPreset(std::string_view preset); // face, outline and shadow by name
    const TextStyle& Style() const { return style; }
    void SetFontSize(float size);
    float FontSize() const { return fontSize; }
    void SetShrinking(bool shrinks, float newMinSize); // or text that does not fit is drawn over the edges
    void SetOverflow(TextOverflow newOverflow);
    void SetAlign(TextAlign align);
    void SetVisibleCharacters(int count); // -1: all
    int VisibleCharacters() const { return visibleCharacters; }

    Vec2 PreferredSize(float width = 0) const; // of the whole text, wrapped at width when that is not 0
    float DrawnSize() const;                   // the size at which it fits, which may be smaller than its own
    bool Overflows() const;                    // even so
    int LineCount() const;
    int CharacterCount() const;
    Rect CharacterBounds(int index) const; // behind the last one: where the next would begin

    // Moves, turns and colours single characters when the text is next drawn: for waves and typed-in letters.
    struct Glyph {
        int index;
        Vec2 offset;
        float rotation = 0;
        float scale = 1;
        Color color;
    };
    void SetGlyphEffect(std::function<void(Glyph&)> effect);

    // Told by the language: what texts without a font of their own use, and which way they run.
    static void SetLanguage(std::string_view languageCode, std::string_view font, bool isRightToLeft);
    static bool IsReadFromRight();

    static constexpr float LargestFontSize = 1000;

protected:
    void WhenCreated() override;
    void WhenDestroyed() override;
    void WhenResized() override { Relay(); }
    void WhenDressed() override;
    void FillMesh(Mesh& mesh) override;

private:
    struct Laid; // shaped and in lines
    const Laid& Lay() const;
    void Shape(Laid& laying) const;
    void LayAt(Laid& laying, float size, bool wraps) const;
    bool Fits(const Laid& laying) const;
    float LayToFit(Laid& laying, bool wraps, float smallest) const;
    void LayInBestLines(Laid& laying) const;
    void LayWithDots(Laid& laying, bool wraps) const;
    void Balance(Laid& laying) const;
    void Relay();
    Vec2 Origin(const Laid& layout, int line) const; // of a line, below the text's upper edge

    std::string text;
    bool isPlain = false; // for what players wrote: nothing in it is a tag
    std::string font;
    std::string preset;
    TextStyle style;
    float fontSize = 46;
    float minSize = 24;
    float lineSpacing = 1;
    float characterSpacing = 0;
    TextAlign align = TextAlign::Center;
    TextVerticalAlign verticalAlign = TextVerticalAlign::Middle;
    TextOverflow overflow = TextOverflow::Shrink;
    int visibleCharacters = -1;
    std::function<void(Glyph&)> glyphEffect;
    mutable std::shared_ptr<Laid> laid;
    mutable bool isLayoutStale = true;

    FIELDS(Text, Graphic, text, isPlain, font, preset, fontSize, minSize, lineSpacing, characterSpacing, align,
           verticalAlign, overflow)
};
