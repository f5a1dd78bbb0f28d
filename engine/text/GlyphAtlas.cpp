#include "engine/text/GlyphAtlas.h"

#include "engine/text/Font.h"

#include <cmath>
#include <map>
#include <vector>

namespace {

constexpr int PageSide = 1024;
constexpr float Far = 1e10f;

// Squared distance to the nearest marked cell of a column or row, in place.
void NearestSquared(float* f, int step, int n)
{
    static std::vector<float> g, from;
    static std::vector<int> at;
    g.assign(static_cast<size_t>(n), 0);
    from.assign(static_cast<size_t>(n) + 1, 0);
    at.assign(static_cast<size_t>(n), 0);
    int k = 0;
    for (int q = 0; q < n; ++q) {
        g[q] = f[q * step];
        float s = -1e20f;
        while (q &&
               (s = (g[q] - g[at[k]] + static_cast<float>(q * q - at[k] * at[k])) /
                    static_cast<float>(2 * (q - at[k]))) <= from[k] &&
               k > 0)
            --k;
        if (q)
            ++k;
        at[k] = q;
        from[k] = q ? s : -1e20f;
    }
    for (int q = 0, i = 0; q < n; ++q) {
        while (i < k && from[i + 1] < static_cast<float>(q))
            ++i;
        f[q * step] = g[at[i]] + static_cast<float>((q - at[i]) * (q - at[i]));
    }
}

void NearestSquared(std::vector<float>& grid, int width, int height)
{
    for (int x = 0; x < width; ++x)
        NearestSquared(grid.data() + x, width, height);
    for (int y = 0; y < height; ++y)
        NearestSquared(grid.data() + static_cast<ptrdiff_t>(y) * width, 1, width);
}

Picture DistanceField(const Font::Bitmap& bitmap)
{
    constexpr int Border = Font::Spread;
    Picture field{bitmap.width + 2 * Border, bitmap.height + 2 * Border, 1, {}};
    const auto cells = static_cast<size_t>(field.width * field.height);
    std::vector<float> outside(cells, Far);
    std::vector<float> inside(cells, 0);
    for (int y = 0; y < bitmap.height; ++y)
        for (int x = 0; x < bitmap.width; ++x) {
            float coverage = static_cast<float>(bitmap.coverage[static_cast<size_t>(y * bitmap.width + x)]) / 255;
            auto cell = static_cast<size_t>((y + Border) * field.width + x + Border);
            float out = std::max(0.0f, 0.5f - coverage);
            float in = std::max(0.0f, coverage - 0.5f);
            outside[cell] = coverage <= 0 ? Far : out * out;
            inside[cell] = coverage >= 1 ? Far : in * in;
        }
    NearestSquared(outside, field.width, field.height);
    NearestSquared(inside, field.width, field.height);
    field.pixels.resize(cells);
    for (size_t i = 0; i < cells; ++i) {
        float distance = std::sqrt(inside[i]) - std::sqrt(outside[i]); // above 0 within the letter
        float value = 0.5f + distance / (2 * Font::Spread);
        field.pixels[i] = static_cast<uint8_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f);
    }
    return field;
}

// Rows of about equal height, filled from the left. Its pixels are kept for when the graphics device loses them.
struct Page {
    std::shared_ptr<Texture> texture = std::make_shared<Texture>(PageSide, PageSide, 1);
    std::shared_ptr<Picture> pixels =
        std::make_shared<Picture>(Picture{PageSide, PageSide, 1, std::vector<uint8_t>(PageSide * PageSide)});
    int x = 0, y = 0, rowHeight = 0;

    Page()
    {
        texture->source = [kept = pixels] { return *kept; };
    }

    void Put(int left, int top, const Picture& glyph)
    {
        for (int row = 0; row < glyph.height; ++row)
            std::copy_n(glyph.pixels.begin() + static_cast<ptrdiff_t>(row) * glyph.width, glyph.width,
                        pixels->pixels.begin() + static_cast<ptrdiff_t>(top + row) * PageSide + left);
        texture->Update(left, top, glyph);
    }

    bool Reserve(int width, int height, int& left, int& top)
    {
        if (x + width > PageSide) {
            x = 0;
            y += rowHeight;
            rowHeight = 0;
        }
        if (y + height > PageSide)
            return false;
        left = x;
        top = y;
        x += width + 1;
        rowHeight = std::max(rowHeight, height + 1);
        return true;
    }
};

std::vector<Page> pages;
std::map<std::pair<const Font*, unsigned>, AtlasGlyph> glyphs;

} // namespace

const AtlasGlyph& FindGlyph(const Font& font, unsigned glyph)
{
    auto [found, isNew] = glyphs.try_emplace({&font, glyph});
    AtlasGlyph& result = found->second;
    if (!isNew)
        return result;
    Font::Bitmap bitmap = font.Draw(glyph);
    if (bitmap.coverage.empty())
        return result;
    Picture field = DistanceField(bitmap);
    int x = 0, y = 0;
    if (pages.empty() || !pages.back().Reserve(field.width, field.height, x, y)) {
        pages.emplace_back();
        pages.back().Reserve(field.width, field.height, x, y);
    }
    pages.back().Put(x, y, field);
    result.page = pages.back().texture.get();
    result.uv = {static_cast<float>(x) / PageSide, static_cast<float>(y) / PageSide,
                 static_cast<float>(field.width) / PageSide, static_cast<float>(field.height) / PageSide};
    constexpr float Em = Font::RasterSize;
    result.place = {(bitmap.left - Font::Spread) / Em,
                    (bitmap.top - static_cast<float>(bitmap.height) - Font::Spread) / Em,
                    static_cast<float>(field.width) / Em, static_cast<float>(field.height) / Em};
    return result;
}
