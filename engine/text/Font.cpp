#include "engine/text/Font.h"

#include "engine/assets/Assets.h"
#include "engine/core/Log.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include <hb-ft.h>
#include <hb.h>
#include <map>
#include <stdexcept>

namespace {

// Latin, Vietnamese, Hindi; Arabic; Thai; Korean; Chinese, Russian and most others; what is only in Japanese.
constexpr const char* Fallbacks[] = {"Baloo2-ExtraBold", "Lalezar",          "Mitr-SemiBold",
                                     "BlackHanSans",     "NotoSansSC-Black", "DelaGothicOne"};

FT_Library Library()
{
    static FT_Library library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made) != 0)
            throw std::runtime_error("no text can be drawn");
        return made;
    }();
    return library;
}

} // namespace

struct Font::Face {
    std::shared_ptr<const std::string> bytes;
    FT_Face drawing = nullptr;
    FT_Face shaping = nullptr; // a face of its own: shaping follows the size a face was set to last
    hb_font_t* shaper = nullptr;

    ~Face()
    {
        hb_font_destroy(shaper);
        FT_Done_Face(shaping);
        FT_Done_Face(drawing);
    }
};

Font::Font(std::string name, std::shared_ptr<const std::string> bytes)
    : name(std::move(name)), face(std::make_unique<Face>())
{
    face->bytes = std::move(bytes);
    const auto* data = reinterpret_cast<const FT_Byte*>(face->bytes->data());
    auto size = static_cast<FT_Long>(face->bytes->size());
    for (FT_Face* each : {&face->drawing, &face->shaping}) {
        if (FT_New_Memory_Face(Library(), data, size, 0, each) != 0)
            throw std::runtime_error("the font " + this->name + " is damaged");
        FT_Set_Pixel_Sizes(*each, 0, RasterSize);
    }
    face->shaper = hb_ft_font_create_referenced(face->shaping);
    hb_ft_font_set_load_flags(face->shaper, FT_LOAD_NO_HINTING);
    auto em = static_cast<float>(face->drawing->units_per_EM);
    ascent = static_cast<float>(face->drawing->ascender) / em;
    descent = -static_cast<float>(face->drawing->descender) / em;
}

Font::~Font() = default;

Font* Font::Find(std::string_view name)
{
    static std::map<std::string, std::unique_ptr<Font>, std::less<>> fonts;
    auto found = fonts.find(name);
    if (found == fonts.end()) {
        std::unique_ptr<Font> font;
        if (Assets::Exists() && Assets::Get().Has(AssetKind::Font, name))
            Guarded("font",
                    [&] { font.reset(new Font(std::string(name), Assets::Get().LoadData(AssetKind::Font, name))); });
        else
            LogOnce(LogLevel::Error, "There is no font " + std::string(name) + ".");
        found = fonts.emplace(name, std::move(font)).first;
    }
    return found->second.get();
}

Font& Font::Default()
{
    for (const char* name : Fallbacks)
        if (Font* font = Find(name))
            return *font;
    throw std::runtime_error("there is no font at all");
}

Font& Font::For(char32_t character, Font& wanted)
{
    if (wanted.Has(character))
        return wanted;
    for (const char* name : Fallbacks)
        if (Font* font = Find(name); font && font->Has(character))
            return *font;
    return wanted;
}

bool Font::Has(char32_t character) const
{
    return FT_Get_Char_Index(face->drawing, character) != 0;
}

hb_font_t* Font::Shaper() const
{
    return face->shaper;
}

Font::Bitmap Font::Draw(unsigned glyph) const
{
    if (FT_Load_Glyph(face->drawing, glyph, FT_LOAD_RENDER | FT_LOAD_NO_HINTING) != 0)
        return {};
    const FT_GlyphSlot slot = face->drawing->glyph;
    Bitmap bitmap{static_cast<int>(slot->bitmap.width),
                  static_cast<int>(slot->bitmap.rows),
                  static_cast<float>(slot->bitmap_left),
                  static_cast<float>(slot->bitmap_top),
                  {}};
    for (int y = 0; y < bitmap.height; ++y) {
        const unsigned char* row = slot->bitmap.buffer + static_cast<ptrdiff_t>(y) * slot->bitmap.pitch;
        bitmap.coverage.insert(bitmap.coverage.end(), row, row + bitmap.width);
    }
    return bitmap;
}
