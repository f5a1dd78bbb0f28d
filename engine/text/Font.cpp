/*
 * Finds fonts by name, chooses the one that can show a character, and turns its glyphs into
 * coverage bitmaps. Find builds a Font from asset bytes, and the constructor gives those same
 * bytes to FreeType for drawing and to HarfBuzz for shaping, so a glyph number means the same to
 * both. For tries several fonts through Find and Has, steered by languageFont, which
 * SetLanguageFont must set before texts are laid out in a new language. The lock named opening
 * guards the FreeType library that the faces share, while each face has its own lock for drawing.
 */
#include "engine/text/Font.h"

#include "engine/assets/Assets.h"
#include "engine/core/Kept.h"
#include "engine/core/Log.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include <cmath>
#include <hb.h>
#include <mutex>
#include <stdexcept>

namespace {

// Latin, Vietnamese, Hindi; Arabic; Thai; Korean; Chinese, Russian and most others; what is only in Japanese.
constexpr const char* Fallbacks[] = {"Baloo2-ExtraBold", "Lalezar",           "Mitr-SemiBold", "Jua",
                                     "NotoSansSC-Black", "MPlusRounded-Black"};

constexpr const char* LatinFont = Fallbacks[0];

// Beside letters of the other fonts, these look smaller than they say they are.
float ProportionOf(std::string_view name)
{
    return name == "Lalezar" ? 1.2f : 1;
}

// How far the edges of letters move, in ems, so that all scripts look as heavy as Latin: in body text, and where there
// is an outline.
struct Growth {
    float body = 0, outlined = 0;
};

Growth GrowthOf(std::string_view name)
{
    if (name == "Jua")
        return {0.012f, 0.018f};
    if (name == "NotoSansSC-Black")
        return {-0.008f, 0};
    if (name == "Lalezar")
        return {-0.018f, -0.009f};
    return {};
}

bool IsLatin(char32_t character)
{
    // Digits need their own test, as Unicode counts them to no single script. Spaces and
    // punctuation are in the same position but are not let in here, so they stay with the wanted
    // font.
    return Font::IsDigit(character) || hb_unicode_script(hb_unicode_funcs_get_default(), character) == HB_SCRIPT_LATIN;
}

std::string languageFont = Fallbacks[0];

std::mutex opening; // and closing: faces may be used side by side, but share a list

FT_Library Library()
{
    // Made by the first caller, even when several threads come at once. If it throws, nothing is
    // kept and the next call tries again.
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
    // Neither library copies the bytes, so they must live as long as both handles. The
    // destructor's body runs before members go, which keeps that order.
    std::shared_ptr<const std::string> bytes;
    FT_Face drawing = nullptr;
    hb_font_t* shaper = nullptr;
    std::mutex isDrawing; // one letter at a time

    ~Face()
    {
        hb_font_destroy(shaper);
        // FT_Done_Face takes the face off the library's list, which another thread may be
        // changing. The face may still be null here, when the constructor has thrown.
        std::lock_guard lock(opening);
        FT_Done_Face(drawing);
    }
};

Font::Font(std::string name, std::shared_ptr<const std::string> bytes)
    : name(std::move(name)), proportion(ProportionOf(this->name)), bodyGrowth(GrowthOf(this->name).body),
      outlinedGrowth(GrowthOf(this->name).outlined), face(std::make_unique<Face>())
{
    face->bytes = std::move(bytes);
    const std::string& data = *face->bytes;
    {
        // The inner block gives the lock back before a throw destroys the face, whose destructor
        // takes the same lock.
        std::lock_guard lock(opening);
        if (FT_New_Memory_Face(Library(), reinterpret_cast<const FT_Byte*>(data.data()),
                               static_cast<FT_Long>(data.size()), 0, &face->drawing) != 0)
            throw std::runtime_error("the font " + this->name + " is damaged");
    }
    hb_blob_t* blob =
        hb_blob_create(data.data(), static_cast<unsigned>(data.size()), HB_MEMORY_MODE_READONLY, nullptr, nullptr);
    hb_face_t* shape = hb_face_create(blob, 0);
    face->shaper = hb_font_create(shape);
    // Advances come out in 4096ths of the em that was asked for, with the proportion included:
    // 4915 for a font with 1.2.
    const int em = static_cast<int>(Em * proportion);
    hb_font_set_scale(face->shaper, em, em);
    // The shaper holds its own reference to the shape, and that one to the blob, so these can be
    // let go.
    hb_face_destroy(shape);
    hb_blob_destroy(blob);
}

Font::~Font() = default;

Font* Font::Find(std::string_view name)
{
    static Kept<std::unique_ptr<Font>> fonts;
    return fonts
        .Get(name,
             [name] {
                 std::unique_ptr<Font> font;
                 if (Assets::Exists() && Assets::Get().Has(AssetKind::Font, name))
                     Guarded("font", [&] {
                         // If the constructor throws, reset is not reached and the pointer stays
                         // empty. The constructor is private, so make_unique could not call it.
                         font.reset(new Font(std::string(name), Assets::Get().LoadData(AssetKind::Font, name)));
                     });
                 else
                     LogOnce(LogLevel::Error, "There is no font " + std::string(name) + ".");
                 // Filled even when the font is missing, so that the answer is a null pointer.
                 return std::optional(std::move(font));
             })
        ->get();
}

void Font::ReadAll()
{
    for (const char* name : Fallbacks)
        Find(name);
}

Font& Font::Default()
{
    for (const char* name : Fallbacks)
        if (Font* font = Find(name))
            return *font;
    throw std::runtime_error("there is no font at all");
}

void Font::SetLanguageFont(std::string_view name)
{
    languageFont = name;
}

Font& Font::ForLatin(Font& wanted)
{
    // With Jua as the language's font, wanting Jua gives the Latin font, while wanting
    // Mitr-SemiBold leaves it as it is.
    Font* latin = wanted.name == languageFont ? Find(LatinFont) : nullptr;
    return latin ? *latin : wanted;
}

Font& Font::For(char32_t character, Font& wanted)
{
    Font& own = IsLatin(character) ? ForLatin(wanted) : wanted;
    if (own.Has(character))
        return own;
    if (wanted.Has(character))
        return wanted;
    if (Font* font = Find(languageFont); font && font->Has(character))
        return *font;
    for (const char* name : Fallbacks)
        if (Font* font = Find(name); font && font->Has(character))
            return *font;
    // Nobody has it, so the caller gets glyph 0 of the wanted font, which stands for a missing
    // character.
    return wanted;
}

bool Font::Has(char32_t character) const
{
    return GlyphOf(character) != 0;
}

unsigned Font::GlyphOf(char32_t character) const
{
    return FT_Get_Char_Index(face->drawing, character);
}

hb_font_t* Font::Shaper() const
{
    return face->shaper;
}

Font::Bitmap Font::Draw(unsigned glyph, int pixelsPerEm) const
{
    // The pixel size and the glyph slot belong to the face, and the next load overwrites them. The
    // lock therefore lasts until the pixels are copied.
    std::lock_guard lock(face->isDrawing);
    // At 64 pixels a proportion of 1.2 asks for 77. Hinting would bend the outline to the pixel
    // grid of this one size. A failure gives an empty bitmap, just as a space does.
    if (FT_Set_Pixel_Sizes(face->drawing, 0, static_cast<FT_UInt>(std::lround(pixelsPerEm * proportion))) != 0 ||
        FT_Load_Glyph(face->drawing, glyph, FT_LOAD_RENDER | FT_LOAD_NO_HINTING) != 0)
        return {};
    const FT_GlyphSlot slot = face->drawing->glyph;
    Bitmap bitmap{static_cast<int>(slot->bitmap.width),
                  static_cast<int>(slot->bitmap.rows),
                  static_cast<float>(slot->bitmap_left),
                  static_cast<float>(slot->bitmap_top),
                  {}};
    for (int y = 0; y < bitmap.height; ++y) {
        // Rows in the slot may be padded, so steps go by pitch while only width bytes are copied.
        // Coverage then has exactly width times height entries.
        const unsigned char* row = slot->bitmap.buffer + static_cast<ptrdiff_t>(y) * slot->bitmap.pitch;
        bitmap.coverage.insert(bitmap.coverage.end(), row, row + bitmap.width);
    }
    return bitmap;
}
