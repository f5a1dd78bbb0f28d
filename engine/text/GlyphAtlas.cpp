/*
 * Keeps glyphs as distance fields on large one-channel pages and tells where each one lies.
 * FindGlyph answers from the glyphs map, or else takes a drawing made ahead or makes one, which
 * Keep puts on the last page. The slow part, drawing and measuring distances, can run earlier in
 * the action from DrawGlyphsAhead, which hands its results over in the map named ahead, under a
 * lock. Pages, glyphs and the time spent have no lock, so FindGlyph must stay on one thread.
 */
#include "engine/text/GlyphAtlas.h"

#include "engine/render/Renderer.h"
#include "engine/text/DistanceField.h"
#include "engine/text/Font.h"

#include <chrono>
#include <deque>
#include <mutex>
#include <unordered_map>
#include <utility>

namespace {

constexpr int PageSide = 2048; // holds what a Chinese game shows in one sitting: texts on one page are drawn at once
constexpr int PixelsPerEm = 64;
constexpr int TitlePixelsPerEm = 128;
constexpr float TitleSize = 96; // units, from here on

struct Key {
    const Font* font;
    unsigned glyph;
    bool isForTitle;

    bool operator==(const Key&) const = default;

    struct Hash {
        size_t operator()(const Key& key) const
        {
            // Glyph 5 enters as 10 for texts and 11 for titles, so its two pictures start from
            // different numbers.
            return std::hash<const void*>()(key.font) ^ (key.glyph * 2 + key.isForTitle) * 0x9E3779B97F4A7C15u;
        }
    };

    int Pixels() const { return isForTitle ? TitlePixelsPerEm : PixelsPerEm; }
    Picture Field(const Font::Bitmap& bitmap) const
    {
        // The border is the same in ems for both sizes: 8 pixels at 64 per em, 16 at 128.
        return DistanceField(bitmap, static_cast<int>(static_cast<float>(Pixels()) * AtlasGlyph::Reach));
    }
};

// Filled from the top: each glyph goes where it can lie highest.
struct Page {
    static constexpr int Step = 8; // pixels that share a filling height
    // For each strip of 8 pixels, the first row that is still free below what lies there.
    std::array<int, PageSide / Step> filled{};
    std::shared_ptr<Texture> texture = std::make_shared<Texture>(PageSide, PageSide, 1);

    bool Reserve(int width, int height, int& left, int& top)
    {
        // One strip more than the whole ones: a width of 20 takes 3, and so does 16. At least one
        // pixel to the right stays free.
        const int columns = width / Step + 1;
        top = PageSide;
        for (int first = 0; first + columns <= static_cast<int>(filled.size()); ++first) {
            // A glyph rests on the fullest strip beneath it. Of equally high places the leftmost
            // wins, as only a smaller value replaces top.
            const int lowest = *std::max_element(filled.begin() + first, filled.begin() + first + columns);
            if (lowest < top) {
                top = lowest;
                left = first * Step;
            }
        }
        // Also refuses what is wider than the page, as top then still is PageSide. A refusal
        // leaves the filling heights alone, though left and top may have been written.
        if (top + height > PageSide)
            return false;
        // The added 1 keeps an empty row between neighbours.
        std::fill_n(filled.begin() + left / Step, columns, top + height + 1);
        return true;
    }
};

// Only the last page takes new glyphs; gaps on earlier ones stay.
std::deque<Page> pages;
// References to entries outlast later insertions, which callers rely on while they collect the
// letters of a text.
std::unordered_map<Key, AtlasGlyph, Key::Hash> glyphs;

// What the graphics device lost is drawn once more from the fonts.
Picture DrawAgain(const Texture* page)
{
    Picture whole{PageSide, PageSide, 1, std::vector<uint8_t>(static_cast<size_t>(PageSide) * PageSide)};
    for (const auto& [key, glyph] : glyphs) {
        if (glyph.page != page)
            continue;
        // The same key gives a field of the same size, so it fits the place it was given before.
        const Picture field = key.Field(key.font->Draw(key.glyph, key.Pixels()));
        // Dividing by 2048, a power of two, loses nothing: 300 became 0.146484375 and comes back
        // as exactly 300.
        const auto left = static_cast<ptrdiff_t>(glyph.uv.x * PageSide);
        const auto top = static_cast<ptrdiff_t>(glyph.uv.y * PageSide);
        for (int row = 0; row < field.height; ++row)
            std::copy_n(field.pixels.begin() + static_cast<ptrdiff_t>(row) * field.width, field.width,
                        whole.pixels.begin() + (top + row) * PageSide + left);
    }
    return whole;
}

const Texture* Keep(const Picture& field, int& left, int& top)
{
    if (pages.empty() || !pages.back().Reserve(field.width, field.height, left, top)) {
        Page& page = pages.emplace_back();
        // A plain pointer, as a shared one inside its own texture would keep that texture alive
        // for good.
        page.texture->source = [texture = page.texture.get()] { return DrawAgain(texture); };
        if (!page.Reserve(field.width, field.height, left, top))
            return nullptr; // larger than a page
    }
    pages.back().texture->Update(left, top, field);
    return pages.back().texture.get();
}

struct Drawing {
    Font::Bitmap bitmap;
    Picture field;

    explicit Drawing(const Key& key) : bitmap(key.font->Draw(key.glyph, key.Pixels()))
    {
        if (!bitmap.coverage.empty())
            field = key.Field(bitmap);
    }
};

// Drawn beside the game, and not wanted so far.
std::mutex drawingAhead;
std::unordered_map<Key, Drawing, Key::Hash> ahead;

Drawing TakeDrawing(const Key& key)
{
    // Taken out under the lock, but drawn without it, so that a slow glyph here does not hold up
    // the thread that draws ahead.
    std::unique_lock lock(drawingAhead);
    if (auto drawn = ahead.extract(key))
        return std::move(drawn.mapped());
    lock.unlock();
    return Drawing(key);
}

AtlasGlyph Draw(const Key& key)
{
    AtlasGlyph result;
    const auto [bitmap, field] = TakeDrawing(key);
    if (bitmap.coverage.empty())
        return result;
    int left = 0, top = 0;
    result.page = Keep(field, left, top);
    constexpr float Side = PageSide;
    const auto width = static_cast<float>(field.width);
    const auto height = static_cast<float>(field.height);
    const auto em = static_cast<float>(key.Pixels());
    result.uv = {static_cast<float>(left) / Side, static_cast<float>(top) / Side, width / Side, height / Side};
    // Bitmap.top counts upwards from the baseline, and place.y is the lower edge. With 64 pixels
    // per em, a top of 45 and a field 64 high (48 and twice 8), y is 45/64 + 0.125 - 1 =
    // -0.171875.
    result.place = {bitmap.left / em - AtlasGlyph::Reach, bitmap.top / em + AtlasGlyph::Reach - height / em, width / em,
                    height / em};
    return result;
}

// Letters that are new in a picture may take so long; those that are left over follow with the next.
constexpr std::chrono::microseconds Longest{1500};
std::chrono::steady_clock::duration spent{};

bool IsLeftOver()
{
    static Renderer::Moment picture;
    const std::optional<Renderer::Moment> now = Renderer::Exists() ? Renderer::Get().DrawingSince() : std::nullopt;
    // A new moment means a new picture, and the time starts over. Outside a picture there is no
    // limit.
    if (now && std::exchange(picture, *now) != *now)
        spent = {};
    // Checked before a glyph and not during it, so the last one may go past the limit.
    return now && spent > Longest;
}

} // namespace

const AtlasGlyph& FindGlyph(const Font& font, unsigned glyph, float fontSize)
{
    const Key key{&font, glyph, fontSize >= TitleSize};
    // Looked up before the time is checked, so known glyphs are not put off.
    if (const auto known = glyphs.find(key); known != glyphs.end())
        return known->second;
    if (IsLeftOver()) {
        // Not stored among the glyphs, so the next picture asks for the real one again.
        static const AtlasGlyph follows{.isThere = false};
        Renderer::Get().LeaveOut();
        return follows;
    }
    const auto start = std::chrono::steady_clock::now();
    // Results without a page, as for a space, are stored too and not drawn twice.
    const AtlasGlyph& drawn = glyphs[key] = Draw(key);
    spent += std::chrono::steady_clock::now() - start;
    return drawn;
}

Action DrawGlyphsAhead(std::string_view letters, std::string_view fontName, float fontSize)
{
    std::vector<Key> keys;
    const Font* font = Font::Find(fontName);
    // Each byte counts as one character, so the letters must be ASCII. Without the font the action
    // has nothing to do.
    for (const char letter : font ? letters : "") {
        const Key key{font, font->GlyphOf(static_cast<char32_t>(letter)), fontSize >= TitleSize};
        if (!glyphs.contains(key))
            keys.push_back(key);
    }
    // The action owns its keys and leaves the glyphs map alone, but the fonts must still exist
    // when it runs.
    return [keys = std::move(keys)] {
        for (const Key& key : keys) {
            Drawing drawing(key);
            // Locked for the insertion only. A letter given twice is drawn twice, and emplace
            // keeps the first.
            std::lock_guard lock(drawingAhead);
            ahead.emplace(key, std::move(drawing));
        }
    };
}
