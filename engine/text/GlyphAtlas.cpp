#include "engine/text/GlyphAtlas.h"

#include "engine/assets/Assets.h"
#include "engine/render/Renderer.h"
#include "engine/text/DistanceField.h"
#include "engine/text/Font.h"

#include <algorithm>
#include <chrono>
#include <deque>
#include <iterator>
#include <memory>
#include <unordered_map>

namespace {

constexpr int PageSide = 2048; // holds what a Chinese game shows in one sitting: texts on one page are drawn at once
constexpr int PixelsPerEm = 64;
constexpr int TitlePixelsPerEm = 128;
constexpr float TitleSize = 96; // units, from here on

struct Hash {
    size_t operator()(const GlyphKey& key) const
    {
        return std::hash<const void*>()(key.font) ^ (key.glyph * 2 + key.isForTitle) * 0x9E3779B97F4A7C15u;
    }
};

int PixelsPerEmOf(const GlyphKey& key)
{
    return key.isForTitle ? TitlePixelsPerEm : PixelsPerEm;
}

struct Drawing {
    Font::Bitmap letter;
    Picture field; // of distances to its edges
};

// On any thread.
Drawing Draw(const GlyphKey& key)
{
    const int pixels = PixelsPerEmOf(key);
    Drawing drawing{key.font->Draw(key.glyph, pixels), {}};
    if (!drawing.letter.coverage.empty())
        drawing.field = DistanceField(drawing.letter, static_cast<int>(static_cast<float>(pixels) * AtlasGlyph::Reach));
    return drawing;
}

// Filled from the top: each glyph goes where it can lie highest.
struct Page {
    static constexpr int Step = 8; // pixels that share a filling height
    std::array<int, PageSide / Step> filled{};
    std::shared_ptr<Texture> texture = std::make_shared<Texture>(PageSide, PageSide, 1);

    bool Reserve(int width, int height, int& left, int& top)
    {
        const int columns = width / Step + 1;
        top = PageSide;
        for (int first = 0; first + columns <= static_cast<int>(filled.size()); ++first) {
            const int lowest = *std::max_element(filled.begin() + first, filled.begin() + first + columns);
            if (lowest < top) {
                top = lowest;
                left = first * Step;
            }
        }
        if (top + height > PageSide)
            return false;
        std::fill_n(filled.begin() + left / Step, columns, top + height + 1);
        return true;
    }
};

std::deque<Page> pages;
std::unordered_map<GlyphKey, AtlasGlyph, Hash> glyphs;

// What the graphics device lost is drawn once more from the fonts.
Picture DrawAgain(const Texture* page)
{
    Picture whole{PageSide, PageSide, 1, std::vector<uint8_t>(static_cast<size_t>(PageSide) * PageSide)};
    for (const auto& [key, glyph] : glyphs) {
        if (glyph.page != page)
            continue;
        const Picture field = Draw(key).field;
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
        page.texture->source = [texture = page.texture.get()] { return DrawAgain(texture); };
        if (!page.Reserve(field.width, field.height, left, top))
            return nullptr; // larger than a page
    }
    pages.back().texture->Update(left, top, field);
    return pages.back().texture.get();
}

AtlasGlyph Place(const GlyphKey& key, const Drawing& drawing)
{
    AtlasGlyph result;
    if (drawing.letter.coverage.empty())
        return result;
    int left = 0, top = 0;
    result.page = Keep(drawing.field, left, top);
    constexpr float Side = PageSide;
    const auto width = static_cast<float>(drawing.field.width);
    const auto height = static_cast<float>(drawing.field.height);
    const auto em = static_cast<float>(PixelsPerEmOf(key));
    result.uv = {static_cast<float>(left) / Side, static_cast<float>(top) / Side, width / Side, height / Side};
    result.place = {drawing.letter.left / em - AtlasGlyph::Reach,
                    drawing.letter.top / em + AtlasGlyph::Reach - height / em, width / em, height / em};
    return result;
}

// Letters that are new in a picture may take so long; those that are left over follow with the next.
constexpr std::chrono::microseconds Longest{1500};
std::chrono::steady_clock::duration spent{};

bool IsLeftOver()
{
    static Renderer::Moment picture;
    const std::optional<Renderer::Moment> now = Renderer::Exists() ? Renderer::Get().DrawingSince() : std::nullopt;
    if (now && std::exchange(picture, *now) != *now)
        spent = {};
    return now && spent > Longest;
}

} // namespace

const AtlasGlyph& FindGlyph(const Font& font, unsigned glyph, float fontSize)
{
    const GlyphKey key{&font, glyph, fontSize >= TitleSize};
    if (const auto known = glyphs.find(key); known != glyphs.end())
        return known->second;
    if (IsLeftOver()) {
        static const AtlasGlyph follows{.isThere = false};
        Renderer::Get().LeaveOut();
        return follows;
    }
    const auto start = std::chrono::steady_clock::now();
    const AtlasGlyph& drawn = glyphs[key] = Place(key, Draw(key));
    spent += std::chrono::steady_clock::now() - start;
    return drawn;
}

void DrawGlyphsAhead(std::vector<GlyphKey> wanted)
{
    constexpr size_t AtOnce = 24; // others want to have their work done beside the game, too
    std::erase_if(wanted, [](const GlyphKey& key) { return glyphs.contains(key); });
    if (wanted.empty())
        return;
    const auto rest = wanted.begin() + static_cast<ptrdiff_t>(std::min(AtOnce, wanted.size()));
    const std::vector<GlyphKey> next(wanted.begin(), rest);
    wanted.erase(wanted.begin(), rest);
    const auto drawings = std::make_shared<std::vector<Drawing>>();
    Assets::Get().DoBeside([next, drawings] { std::ranges::transform(next, std::back_inserter(*drawings), Draw); },
                           [next, drawings, wanted = std::move(wanted)] {
                               for (size_t i = 0; i < drawings->size(); ++i)
                                   if (!glyphs.contains(next[i]))
                                       glyphs[next[i]] = Place(next[i], (*drawings)[i]);
                               DrawGlyphsAhead(wanted);
                           });
}
