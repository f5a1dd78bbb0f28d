/*
 * Turns the attributes kept in a node's ownSettings into its placement and active flag. One table
 * pairs each name with a reader, and Has, All and WorkIn go by that table. WorkIn runs the readers
 * in table order; each writes straight into the node and returns false for text that does not fit,
 * which becomes a complaint.
 */
#include "engine/scene/ObjectWords.h"

#include "engine/scene/FieldText.h"

#include <algorithm>

namespace {

// "top-left", "bottom", "center", or two parts of the rectangle such as "0.25 1".
bool ReadSpot(std::string_view text, Vec2& spot)
{
    if (spot.SetText(text))
        return true;
    // Not numbers, so start from the centre; each word then moves just its own axis. "top-left"
    // gives 0 1, "bottom" alone 0.5 0.
    spot = {0.5f, 0.5f};
    while (!text.empty()) {
        size_t dash = std::min(text.find('-'), text.size());
        std::string_view word = text.substr(0, dash);
        if (word == "left" || word == "right")
            spot.x = word == "right";
        else if (word == "top" || word == "bottom")
            spot.y = word == "top";
        else if (word != "center")
            return false;
        // The last word has no dash after it, so dash + 1 would reach past the end, which
        // remove_prefix does not allow.
        text.remove_prefix(std::min(dash + 1, text.size()));
    }
    return true;
}

bool ReadAnchor(std::string_view text, Placement& placement)
{
    bool fits = ReadSpot(text, placement.anchorMin);
    placement.anchorMax = placement.anchorMin;
    return fits;
}

bool ReadRotation(std::string_view text, Vec3& rotation)
{
    // A single number turns about z; other text is tried as a whole vector.
    return SetFromText(rotation.z, text) || rotation.SetText(text);
}

// Along one axis, from edge to edge of the parent, less a margin at each end.
void Stretch(Placement& placement, float Vec2::*axis, float atStart, float atEnd)
{
    placement.anchorMin.*axis = 0;
    placement.anchorMax.*axis = 1;
    // Margins of 10 and 30 in a parent 200 wide leave a size of 200 - 40 = 160. With the pivot at
    // 0.5 the position is -10, so the pivot lands at 90, midway between 10 and 170.
    placement.sizeDelta.*axis = -atStart - atEnd;
    placement.position.*axis = Mix(atStart, -atEnd, placement.pivot.*axis);
}

bool ReadWide(std::string_view text, Placement& placement)
{
    Vec2 margins; // left, right
    bool fits = margins.SetText(text);
    Stretch(placement, &Vec2::x, margins.x, margins.y);
    return fits;
}

bool ReadTall(std::string_view text, Placement& placement)
{
    Vec2 margins; // top, bottom
    bool fits = margins.SetText(text);
    // y points up, so the bottom margin is the one at the start of the axis.
    Stretch(placement, &Vec2::y, margins.y, margins.x);
    return fits;
}

bool ReadStretch(std::string_view text, Placement& placement)
{
    Margins margins;
    bool fits = margins.SetText(text);
    Stretch(placement, &Vec2::x, margins.left, margins.right);
    Stretch(placement, &Vec2::y, margins.bottom, margins.top);
    return fits;
}

struct Word {
    std::string_view name;
    bool (*read)(std::string_view text, LayoutNode& node);
};

// In the order in which they count, however they are written: stretching needs the pivot and has the last word.
constexpr Word Words[] = {
    {"pivot", [](std::string_view text, LayoutNode& node) { return ReadSpot(text, node.placement.pivot); }},
    {"anchor", [](std::string_view text, LayoutNode& node) { return ReadAnchor(text, node.placement); }},
    {"at", [](std::string_view text, LayoutNode& node) { return node.placement.position.SetText(text); }},
    {"size", [](std::string_view text, LayoutNode& node) { return node.placement.sizeDelta.SetText(text); }},
    {"scale", [](std::string_view text, LayoutNode& node) { return node.placement.scale.SetText(text); }},
    {"rotate", [](std::string_view text, LayoutNode& node) { return ReadRotation(text, node.placement.rotation); }},
    {"stretch", [](std::string_view text, LayoutNode& node) { return ReadStretch(text, node.placement); }},
    {"wide", [](std::string_view text, LayoutNode& node) { return ReadWide(text, node.placement); }},
    {"tall", [](std::string_view text, LayoutNode& node) { return ReadTall(text, node.placement); }},
    {"active", [](std::string_view text, LayoutNode& node) { return SetFromText(node.isActive, text); }},
};

} // namespace

bool ObjectWords::Has(std::string_view name)
{
    return std::any_of(std::begin(Words), std::end(Words), [name](const Word& word) { return word.name == name; });
}

std::vector<std::string> ObjectWords::All()
{
    std::vector<std::string> all;
    for (const Word& word : Words)
        all.emplace_back(word.name);
    return all;
}

void ObjectWords::WorkIn(LayoutNode& node, std::vector<std::string>& complaints)
{
    // With the words outside and the settings inside, wide="10 30" written before pivot="left"
    // still finds the pivot at 0 and puts position.x at 10. Of two fitting settings with the same
    // name, the later one stands.
    for (const Word& word : Words)
        for (const LayoutNode::Setting& setting : node.ownSettings)
            if (setting.name == word.name && !word.read(setting.value, node))
                complaints.push_back(setting.place.ToText() + ": \"" + setting.value + "\" is no " + setting.name);
    // Settings with a name outside the table go here too, without a complaint.
    node.ownSettings.clear();
}
