#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct hb_font_t;

// One font file: its letters for shaping, and their outlines for drawing.
class Font {
public:
    static constexpr int RasterSize = 64; // pixels for one em in the glyph atlas
    static constexpr int Spread = 8;      // pixels over which the distance to an edge is known

    static Font* Find(std::string_view name); // null, with a message, when there is none
    // The first of these that has the character: the wanted font, then those of the other scripts.
    static Font& For(char32_t character, Font& wanted);
    static Font& Default();

    ~Font();
    const std::string& Name() const { return name; }
    bool Has(char32_t character) const;
    hb_font_t* Shaper() const;              // positions in 1/64 of an em's 1/64
    float Ascent() const { return ascent; } // in ems
    float Descent() const { return descent; }

    struct Bitmap {
        int width = 0, height = 0;
        float left = 0, top = 0; // of its corner from the pen, in raster pixels
        std::vector<unsigned char> coverage;
    };
    Bitmap Draw(unsigned glyph) const;

private:
    Font(std::string name, std::shared_ptr<const std::string> bytes);
    struct Face;
    std::string name;
    std::unique_ptr<Face> face;
    float ascent = 1;
    float descent = 0.3f;
};
