#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct hb_font_t;

// One font file: its letters for shaping, and their outlines for drawing.
class Font {
public:
    static constexpr int Em = 4096; // the shaper's units

    static Font* Find(std::string_view name); // null, with a message, when there is none
    static void ReadAll();                    // those of all scripts, on any thread
    // The first of these that has the character: the wanted font, the language's, then those of the other scripts.
    // Digits and Latin letters are the same in every language: prices and counts fit their places, and a zero is no
    // letter.
    static Font& For(char32_t character, Font& wanted);
    static Font& ForLatin(Font& wanted); // the same one in every language, unless another than the language's is wanted
    static bool IsDigit(char32_t character) { return character >= U'0' && character <= U'9'; }
    static Font& Default();
    static void SetLanguageFont(std::string_view name);

    ~Font();
    const std::string& Name() const { return name; }
    bool Has(char32_t character) const;
    unsigned GlyphOf(char32_t character) const; // 0: it has none
    hb_font_t* Shaper() const;
    // Makes letters heavier or lighter than they are drawn, in ems.
    float Growth(bool isOutlined) const { return isOutlined ? outlinedGrowth : bodyGrowth; }

    struct Bitmap {
        int width = 0, height = 0;
        float left = 0, top = 0; // of its corner from the pen, in pixels
        std::vector<unsigned char> coverage;
    };
    Bitmap Draw(unsigned glyph, int pixelsPerEm) const;

private:
    Font(std::string name, std::shared_ptr<const std::string> bytes);
    struct Face;
    std::string name;
    float proportion; // how much larger it is drawn than asked for
    float bodyGrowth;
    float outlinedGrowth;
    std::unique_ptr<Face> face;
};
