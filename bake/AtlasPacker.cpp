/*
 * Packs painted sprites into page pictures and records where each one lies. Pack first sets aside
 * sprites with equal pixels, gives very large ones a page of their own, and lets FillPage take the
 * rest, highest first, page after page until none is left. FillPage asks a Skyline for the lowest
 * free place of each box. Twins come last, because they borrow the page and place of a row that
 * must exist by then. Pages and rows pile up over several calls of Pack.
 */
#include "bake/AtlasPacker.h"

#include <algorithm>
#include <map>
#include <tuple>

namespace {

constexpr int PageSide = 2048;
constexpr int Border = 2;
constexpr int WhiteSide = 4;
constexpr int LargeArea = PageSide * PageSide / 4; // from here on a picture is its own page

// The upper outline of what is filled, as steps from left to right.
class Skyline {
public:
    // The steps lie side by side without a gap from 0 to the full width; TopFor and Raise rely on
    // it.
    explicit Skyline(int width) : steps{{0, 0, width}} {}

    // The lowest place for a box, or false when it does not fit below the limit.
    bool Place(int width, int height, int limit, int& x, int& y)
    {
        // One above the limit, so that only a box that ends within it can win. The strict
        // comparison keeps the leftmost of equally low places, and x and y stay untouched when
        // none fits.
        int best = limit + 1;
        for (size_t i = 0; i < steps.size(); ++i) {
            int top = TopFor(i, width);
            if (top >= 0 && top + height < best) {
                best = top + height;
                x = steps[i].x;
                y = top;
            }
        }
        if (best > limit)
            return false;
        Raise(x, width, best);
        return true;
    }

private:
    struct Step {
        int x, top, width;
    };

    // A box rests on the highest step under it, so the space above lower ones is lost. -1 means it
    // would stick out on the right.
    int TopFor(size_t first, int width) const
    {
        int top = 0;
        for (size_t i = first; width > 0; ++i) {
            if (i == steps.size())
                return -1;
            top = std::max(top, steps[i].top);
            width -= steps[i].width;
        }
        return top;
    }

    // A box of 6 by 6 on an empty page turns the step {0, 0, 2048} into {0, 6, 6} and {6, 0,
    // 2042}.
    void Raise(int x, int width, int top)
    {
        std::vector<Step> next;
        for (const Step& step : steps) {
            int end = step.x + step.width;
            if (end <= x || step.x >= x + width) {
                next.push_back(step);
                continue;
            }
            if (step.x < x)
                next.push_back({step.x, step.top, x - step.x});
            if (step.x <= x)
                next.push_back({x, top, width});
            if (end > x + width)
                next.push_back({x + width, step.top, end - x - width});
        }
        steps = std::move(next);
    }

    std::vector<Step> steps;
};

Picture EmptyPage(int width, int height)
{
    Picture page{width, height, 4, std::vector<uint8_t>(static_cast<size_t>(width * height) * 4)};
    for (int y = 0; y < WhiteSide; ++y)
        std::fill_n(page.pixels.begin() + static_cast<ptrdiff_t>(y * width) * 4, WhiteSide * 4, uint8_t{255});
    return page;
}

void Copy(const Picture& from, Picture& to, int left, int top)
{
    for (int y = 0; y < from.height; ++y)
        std::copy_n(from.pixels.begin() + static_cast<ptrdiff_t>(y * from.width) * 4, from.width * 4,
                    to.pixels.begin() + static_cast<ptrdiff_t>((top + y) * to.width + left) * 4);
}

// One clear pixel all round belongs to the sprite: it smooths the edges of what is drawn turned.
SpriteRow WithClearEdge(SpriteRow row)
{
    // Pictures on a shared page are at least 2 + 2 pixels apart, so with an edge of 1 each, 2
    // still lie between them.
    row.x -= 1;
    row.y -= 1;
    row.width += 2;
    row.height += 2;
    row.trimmed -= Vec2{1, 1};
    return row;
}

SpriteRow RowFor(const PaintedSprite& sprite, const std::string& page, int x, int y)
{
    SpriteRow row;
    row.key = sprite.key;
    row.page = page;
    row.x = x;
    row.y = y;
    row.width = sprite.picture.width;
    row.height = sprite.picture.height;
    row.size = sprite.size;
    row.trimmed = sprite.trimmed;
    row.margins = sprite.margins;
    return row;
}

} // namespace

void AtlasPacker::PackAlone(const std::string& name, const PaintedSprite& sprite)
{
    pages.push_back({name, sprite.picture});
    rows.push_back(RowFor(sprite, name, 0, 0));
}

// Several names often mean the same picture. Answers, by the key of the one that stays, those that look like it.
std::multimap<std::string, PaintedSprite> AtlasPacker::TakeTwins(std::vector<PaintedSprite>& sprites)
{
    std::map<std::tuple<int, int, std::vector<uint8_t>>, std::string> seen;
    std::multimap<std::string, PaintedSprite> twins;
    std::vector<PaintedSprite> others;
    for (PaintedSprite& sprite : sprites) {
        const Picture& picture = sprite.picture;
        // Width and height are part of the key, as 2 by 8 and 4 by 4 pictures can have the same
        // bytes. The key holds a copy of the pixels, so the sprite can be moved afterwards.
        const auto& [same, isNew] = seen.try_emplace({picture.width, picture.height, picture.pixels}, sprite.key);
        if (isNew)
            others.push_back(std::move(sprite));
        else
            twins.emplace(same->second, std::move(sprite));
    }
    sprites = std::move(others);
    return twins;
}

void AtlasPacker::Pack(const std::string& name, std::vector<PaintedSprite> sprites)
{
    const std::multimap<std::string, PaintedSprite> twins = TakeTwins(sprites);
    std::stable_sort(sprites.begin(), sprites.end(), [](const PaintedSprite& a, const PaintedSprite& b) {
        return a.picture.height > b.picture.height;
    });
    std::vector<PaintedSprite> left;
    // A 1024 by 1024 picture reaches LargeArea, 1048576; one of 2045 by 10 is small but, with its
    // borders, 2049 wide.
    for (PaintedSprite& sprite : sprites)
        if (sprite.picture.width * sprite.picture.height >= LargeArea ||
            std::max(sprite.picture.width, sprite.picture.height) + 2 * Border > PageSide)
            PackAlone(name + "-" + sprite.key, sprite);
        else
            left.push_back(std::move(sprite));
    // Each page takes at least one sprite, since the test above leaves only boxes that fit beside
    // or under the white corner, so the loop ends.
    for (int number = 1; !left.empty(); ++number)
        left = FillPage(number == 1 ? name : name + "-" + std::to_string(number), std::move(left));
    for (const auto& [key, twin] : twins) {
        auto same =
            std::find_if(rows.begin(), rows.end(), [&key = key](const SpriteRow& row) { return row.key == key; });
        const SpriteRow row = WithClearEdge(RowFor(twin, same->page, same->x + 1, same->y + 1));
        rows.push_back(row);
    }
}

// Answers what found no room.
std::vector<PaintedSprite> AtlasPacker::FillPage(const std::string& name, std::vector<PaintedSprite> sprites)
{
    Skyline skyline(PageSide);
    int x = 0, y = 0, height = 0;
    // Taken first, so the white corner is at 0, 0, where EmptyPage paints it; 4 + 2 keeps the
    // others off it.
    skyline.Place(WhiteSide + Border, WhiteSide + Border, PageSide, x, y);
    std::vector<PaintedSprite> left;
    std::vector<std::pair<PaintedSprite, SpriteRow>> placed;
    for (PaintedSprite& sprite : sprites) {
        const int filledWidth = sprite.picture.width + 2 * Border;
        const int filledHeight = sprite.picture.height + 2 * Border;
        if (!skyline.Place(filledWidth, filledHeight, PageSide, x, y)) {
            left.push_back(std::move(sprite));
            continue;
        }
        height = std::max(height, y + filledHeight);
        SpriteRow row = RowFor(sprite, name, x + Border, y + Border);
        placed.emplace_back(std::move(sprite), std::move(row));
    }
    // Made only now that the height is known, and rounded up to a multiple of 64: 100 gives 163 /
    // 64 * 64 = 128.
    Picture page = EmptyPage(PageSide, std::min(PageSide, (height + 63) / 64 * 64));
    for (auto& [sprite, row] : placed) {
        Copy(sprite.picture, page, row.x, row.y);
        rows.push_back(WithClearEdge(row));
    }
    pages.push_back({name, std::move(page)});
    return left;
}
