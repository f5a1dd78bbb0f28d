/*
 * Keeps groups placed by comparing what they last saw with what is there now. The setters store a
 * value and mark the group stale; RebuildStale collects the enabled groups, RebuildIfChanged those
 * below one object, and both hand them to Settle. That runs Fit and then the subclass's Place on
 * groups that have changed, and Remember stores what the next comparison goes by. Subclasses read
 * their children through Items and move them through Put.
 */
#include "engine/ui/LayoutGroup.h"

#include "engine/scene/Scene.h"
#include "engine/text/Text.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/TextFit.h"

COMPONENT(LayoutElement)

namespace {

// Bare pointers, so WhenDisabled has to take a group out before it dies.
std::vector<LayoutGroup*>& EnabledGroups()
{
    static std::vector<LayoutGroup*> groups;
    return groups;
}

int Depth(const Placed& place)
{
    int depth = 0;
    for (const SceneObject* above = place.Parent(); above; above = above->Parent())
        ++depth;
    return depth;
}

} // namespace

void LayoutGroup::WhenEnabled()
{
    EnabledGroups().push_back(this);
    isStale = true;
}

void LayoutGroup::WhenDisabled()
{
    std::erase(EnabledGroups(), this);
}

void LayoutGroup::SetSpacing(Vec2 newSpacing)
{
    spacing = newSpacing;
    isStale = true;
}

void LayoutGroup::SetPadding(Margins newPadding)
{
    padding = newPadding;
    isStale = true;
}

void LayoutGroup::RebuildNow()
{
    // Only this group is forced; those below are still asked whether they have changed.
    isStale = true;
    RebuildIfChanged();
}

void LayoutGroup::RebuildIfChanged()
{
    for (TextFit* fit : GetAllBelow<TextFit>(true))
        fit->Fit();
    std::vector<Ref<LayoutGroup>> groups;
    for (LayoutGroup* group : GetAllBelow<LayoutGroup>(true))
        groups.emplace_back(group);
    Settle(groups);
}

void LayoutGroup::RebuildStale()
{
    static unsigned settledChanges = 0;
    static bool wasReadFromRight = false;
    std::vector<LayoutGroup*>& enabled = EnabledGroups();
    if (std::exchange(wasReadFromRight, Text::IsReadFromRight()) != Text::IsReadFromRight())
        for (LayoutGroup* group : enabled)
            group->isStale = true;
    auto needsWork = [](const LayoutGroup* group) { return group->HasChanged(); };
    if (Scene::Changes() == settledChanges || std::none_of(enabled.begin(), enabled.end(), needsWork)) {
        settledChanges = Scene::Changes();
        return;
    }
    // Refs, because placing one group may end another: one that is gone by its turn reads as null
    // and is passed over.
    std::vector<std::pair<int, Ref<LayoutGroup>>> byDepth;
    for (LayoutGroup* group : enabled)
        byDepth.emplace_back(Depth(*group), group);
    std::stable_sort(byDepth.begin(), byDepth.end(), [](auto& a, auto& b) { return a.first < b.first; });
    std::vector<Ref<LayoutGroup>> outerFirst;
    for (auto& [depth, group] : byDepth)
        outerFirst.push_back(group);
    Settle(outerFirst);
    settledChanges = Scene::Changes();
}

// Sizes grow from the inside out, places are given from the outside in. A group that was given another size may want
// another height, hence the second and third look.
void LayoutGroup::Settle(const std::vector<Ref<LayoutGroup>>& outerFirst)
{
    for (int look = 0; look < 3; ++look) {
        bool hasWorked = false;
        // Backwards is inner first, so an outer group measures children that already have their
        // new sizes.
        for (size_t i = outerFirst.size(); i-- > 0;)
            if (LayoutGroup* group = outerFirst[i].Get(); group && group->HasChanged())
                group->Fit();
        for (const Ref<LayoutGroup>& each : outerFirst)
            if (LayoutGroup* group = each.Get(); group && group->HasChanged()) {
                // Remember comes after Place, so the sizes that Place itself gives do not count as
                // a change in the next look.
                group->Place();
                group->Remember();
                hasWorked = true;
            }
        if (!hasWorked)
            return;
    }
}

bool LayoutGroup::HasChanged() const
{
    if (isStale || Size() != seenSize)
        return true;
    // Walks the active children in step with seen. Comparing count first keeps the index inside
    // seen; children missing at the end show in the last comparison.
    size_t count = 0;
    for (const SceneObject* child : Children())
        if (child->IsActive() && (count == seen.size() || seen[count++] != Seen{child, child->Size()}))
            return true;
    return count != seen.size();
}

void LayoutGroup::Remember()
{
    isStale = false;
    seenSize = Size();
    seen.clear();
    for (const SceneObject* child : Children())
        if (child->IsActive())
            seen.push_back({child, child->Size()});
}

void LayoutGroup::Fit()
{
    if (!fitsWidth && !fitsHeight)
        return;
    Vec2 wanted = PreferredSize();
    Vec2 size{fitsWidth ? wanted.x : Size().x, fitsHeight ? wanted.y : Size().y};
    if (size != Size())
        SetSize(size);
}

std::vector<LayoutGroup::Item> LayoutGroup::Items() const
{
    std::vector<Item> items;
    for (SceneObject* child : Children()) {
        if (!child->IsActive())
            continue;
        Item item{child, child->Size(), {}, {}};
        if (const TextFit* fit = child->Get<TextFit>()) {
            // What the text wants, not its present size, which an earlier placing may have
            // squeezed: so it can grow again.
            item.size = fit->WantedSize();
            item.givesWay = true;
            // Such a text takes neither room nor spacing, whatever its LayoutElement says.
            if (item.size == Vec2())
                continue;
        }
        if (const LayoutElement* element = child->Get<LayoutElement>()) {
            if (element->isIgnored)
                continue;
            Vec2 preferred = element->preferredSize;
            item.minSize = element->minSize;
            item.share = element->share;
            // Axis by axis: own size {120, 30}, preferred {0, 40} and minimum {150, 0} give {150,
            // 40}.
            item.size = {std::max(preferred.x > 0 ? preferred.x : item.size.x, item.minSize.x),
                         std::max(preferred.y > 0 ? preferred.y : item.size.y, item.minSize.y)};
        }
        items.push_back(item);
    }
    return items;
}

Vec2 LayoutGroup::Room() const
{
    return {Size().x - padding.left - padding.right, Size().y - padding.top - padding.bottom};
}

Vec2 LayoutGroup::WithPadding(Vec2 content) const
{
    return {content.x + padding.left + padding.right, content.y + padding.top + padding.bottom};
}

Vec2 LayoutGroup::Slack(Vec2 free) const
{
    // Counts on the alignments being numbered row by row, three to a row. MiddleRight is 5: 5 % 3
    // = 2 puts all the free width before the content, 5 / 3 = 1 half the free height.
    int place = static_cast<int>(alignment);
    return {free.x * static_cast<float>(place % 3) / 2, free.y * static_cast<float>(place / 3) / 2};
}

void LayoutGroup::Put(const Item& item, Vec2 corner) const
{
    constexpr Vec2 UpperLeft{0, 1};
    SceneObject& object = *item.object;
    if (object.AnchorMin() != UpperLeft || object.AnchorMax() != UpperLeft)
        object.SetAnchors(UpperLeft, UpperLeft);
    if (object.Size() != item.size)
        object.SetSize(item.size);
    Vec2 pivot = object.Pivot();
    // Mirrored inside the room: in 300, a child 100 wide at 20 goes to 180.
    if (Text::IsReadFromRight() && !keepsSides)
        corner.x = Room().x - corner.x - item.size.x;
    // Where the pivot goes, with y upwards and so negative. Padding 10 left and 5 top, corner {0,
    // 0}, size {100, 40} and a pivot of {0.5, 0.5} give {60, -25}.
    Vec2 position{padding.left + corner.x + item.size.x * pivot.x,
                  -(padding.top + corner.y + item.size.y * (1 - pivot.y))};
    if (object.Position() != position)
        object.SetPosition(position);
}
