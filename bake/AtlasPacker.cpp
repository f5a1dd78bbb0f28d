#include "bake/AtlasPacker.h"

#include <algorithm>
#include <numeric>

namespace {

constexpr int PageSide = 2048;
constexpr int Border = 2;
constexpr int WhiteSide = 4;
constexpr int LargeSide = 1000; // from here on a picture is its own page

// The upper outline of what is filled, as steps from left to right.
class Skyline {
public:
    explicit Skyline(int width) : steps{{0, 0, width}} {}

    // The lowest place for a box, or false when it does not fit below the limit.
    bool Place(int width, int height, int limit, int& x, int& y)
    {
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

// With its edge pixels repeated outwards, so that smoothing never reaches a neighbour.
void Copy(const Picture& from, Picture& to, int left, int top)
{
    for (int y = -Border; y < from.height + Border; ++y)
        for (int x = -Border; x < from.width + Border; ++x) {
            int tx = left + x;
            int ty = top + y;
            if (tx < 0 || ty < 0 || tx >= to.width || ty >= to.height)
                continue;
            const uint8_t* pixel = &from.pixels[static_cast<size_t>(std::clamp(y, 0, from.height - 1) * from.width +
                                                                    std::clamp(x, 0, from.width - 1)) *
                                                4];
            std::copy_n(pixel, 4, &to.pixels[static_cast<size_t>(ty * to.width + tx) * 4]);
        }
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

int RoundedUp(int length)
{
    int rounded = 64;
    while (rounded < length)
        rounded *= 2;
    return rounded;
}

} // namespace

void AtlasPacker::PackAlone(const std::string& name, const PaintedSprite& sprite)
{
    pages.push_back({name, sprite.picture});
    rows.push_back(RowFor(sprite, name, 0, 0));
}

void AtlasPacker::Pack(const std::string& name, std::vector<PaintedSprite> sprites)
{
    std::stable_sort(sprites.begin(), sprites.end(), [](const PaintedSprite& a, const PaintedSprite& b) {
        return a.picture.height > b.picture.height;
    });
    int number = 0;
    auto pageName = [&] { return number++ == 0 ? name : name + "-" + std::to_string(number); };
    std::vector<PaintedSprite> left;
    for (PaintedSprite& sprite : sprites)
        if (std::max(sprite.picture.width, sprite.picture.height) >= LargeSide)
            PackAlone(sprite.key, sprite);
        else
            left.push_back(std::move(sprite));

    while (!left.empty()) {
        const std::string page = pageName();
        Skyline skyline(PageSide);
        int x = 0, y = 0, height = 0;
        skyline.Place(WhiteSide + Border, WhiteSide + Border, PageSide, x, y);
        std::vector<PaintedSprite> next;
        std::vector<std::pair<size_t, SpriteRow>> placed;
        for (size_t i = 0; i < left.size(); ++i) {
            const Picture& picture = left[i].picture;
            if (skyline.Place(picture.width + 2 * Border, picture.height + 2 * Border, PageSide, x, y)) {
                placed.emplace_back(i, RowFor(left[i], page, x + Border, y + Border));
                height = std::max(height, y + picture.height + 2 * Border);
            }
        }
        Picture canvas = EmptyPage(PageSide, std::min(PageSide, RoundedUp(height)));
        size_t at = 0;
        for (const auto& [index, row] : placed) {
            Copy(left[index].picture, canvas, row.x, row.y);
            rows.push_back(row);
        }
        for (size_t i = 0; i < left.size(); ++i)
            if (at < placed.size() && placed[at].first == i)
                ++at;
            else
                next.push_back(std::move(left[i]));
        pages.push_back({page, std::move(canvas)});
        left = std::move(next);
    }
}
