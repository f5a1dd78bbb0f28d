/*
 * Measures and places children in a line, for rows and columns alike: sizes are read through the
 * member pointers Along and Across, so no step names x or y. Place first shares out the room, then
 * squeezes texts, then puts the items one after another.
 */
#include "engine/ui/LineGroup.h"

#include "engine/ui/ColumnGroup.h"
#include "engine/ui/RowGroup.h"

COMPONENT(RowGroup)
COMPONENT(ColumnGroup)

float LineGroup::Length(const std::vector<Item>& items) const
{
    // Without the test for empty, size() - 1 would wrap round to a huge number.
    float length = items.empty() ? 0 : spacing.*Along() * static_cast<float>(items.size() - 1);
    for (const Item& item : items)
        length += item.size.*Along();
    return length;
}

Vec2 LineGroup::PreferredSize() const
{
    std::vector<Item> items = Items();
    Vec2 content;
    content.*Along() = Length(items);
    for (const Item& item : items)
        content.*Across() = std::max(content.*Across(), item.size.*Across());
    return WithPadding(content);
}

void LineGroup::ShareRoom(std::vector<Item>& items) const
{
    float shares = 0;
    for (const Item& item : items)
        shares += item.share.*Along();
    bool isEven = shares <= 0;
    auto shareOf = [&](const Item& item) {
        return isEven ? 1 / static_cast<float>(items.size()) : item.share.*Along() / shares;
    };
    // The room for those with a share, their present sizes included. In 400 with spacing 10, sizes
    // 100, 80, 60 and shares 0, 1, 3: 140 + 80 + 60 = 280, which gives 70 and 210.
    float left = Room().*Along() - Length(items);
    for (const Item& item : items)
        if (shareOf(item) > 0)
            left += item.size.*Along();
    for (Item& item : items)
        if (shareOf(item) > 0)
            item.size.*Along() = std::max(left * shareOf(item), item.minSize.*Along());
}

void LineGroup::SqueezeTexts(std::vector<Item>& items) const
{
    float missing = Length(items) - Room().*Along();
    float texts = 0;
    for (const Item& item : items)
        if (item.givesWay)
            texts += item.size.*Along();
    if (missing <= 0 || texts <= 0)
        return;
    // All texts shrink by the same factor: 30 missing from texts of 100 and 50 leaves 80 and 40.
    for (Item& item : items)
        if (item.givesWay)
            item.size.*Along() *= std::max(1 - missing / texts, 0.0f);
}

void LineGroup::Place()
{
    std::vector<Item> items = Items();
    Vec2 room = Room();
    if (stretches)
        ShareRoom(items);
    // After the sharing, since minimum sizes may have made the line longer than the room.
    SqueezeTexts(items);
    if (fills)
        for (Item& item : items)
            item.size.*Across() = room.*Across();
    Vec2 free;
    free.*Along() = room.*Along() - Length(items);
    float at = Slack(free).*Along();
    for (const Item& item : items) {
        // Across the line each item is aligned by itself; along it the whole line was aligned
        // once.
        Vec2 corner = Slack(room - item.size);
        corner.*Along() = at;
        Put(item, corner);
        at += item.size.*Along() + spacing.*Along();
    }
}
