/*
 * Changes objects that already exist from one look of their layout to another. The wanted look and
 * all looks the layout names are read as trees, and the objects are walked along the wanted tree,
 * with the matching nodes of the other looks carried along at each step. A placement value,
 * setting or active state is written where at least one of those looks disagrees with the wanted
 * one; the rest is left as code may have set it.
 */
#include "engine/scene/LayoutLook.h"

#include "engine/core/Log.h"
#include "engine/scene/ComponentField.h"
#include "engine/scene/FieldText.h"
#include "engine/scene/LayoutLibrary.h"
#include "engine/scene/Scene.h"

#include <algorithm>

namespace {

using Nodes = std::vector<const LayoutNode*>; // the same object in all looks

// Which of several children of the same name it is.
int PlaceAmongNamesakes(const std::vector<LayoutNode>& children, const LayoutNode& child)
{
    // Counts the namesakes before the child. Among Row, Icon, Row the last one gets 1. The child
    // must be an element of this very vector, since its address ends the range.
    return static_cast<int>(
        std::count_if(children.data(), &child, [&child](const LayoutNode& each) { return each.name == child.name; }));
}

template <class Children, class NameOf>
auto Namesake(const Children& children, std::string_view name, int place, NameOf nameOf)
{
    // The place counts down on equal names alone, as the comparison of names stands first: with
    // place 1 the first namesake is passed over and the second is taken.
    return std::ranges::find_if(children, [&](const auto& each) { return nameOf(each) == name && place-- == 0; });
}

const LayoutNode* ChildLike(const LayoutNode& parent, const LayoutNode& child, int place)
{
    const auto found = Namesake(parent.children, child.name, place, [](const LayoutNode& each) { return each.name; });
    return found == parent.children.end() ? nullptr : &*found;
}

// Only what differs: a picture without a size in the layout has taken its own.
void TakePlace(SceneObject& object, const Placement& wanted, const Nodes& others)
{
    // The wanted look may be in the list as well; that does no harm, as it never differs from
    // itself.
    const auto differs = [&](auto Placement::*value) {
        return std::ranges::any_of(
            others, [&](const LayoutNode* other) { return !(other->placement.*value == wanted.*value); });
    };
    if (differs(&Placement::anchorMin) || differs(&Placement::anchorMax))
        object.SetAnchors(wanted.anchorMin, wanted.anchorMax);
    if (differs(&Placement::pivot))
        object.SetPivot(wanted.pivot);
    if (differs(&Placement::sizeDelta))
        object.SetSizeDelta(wanted.sizeDelta);
    if (differs(&Placement::position))
        object.SetPosition(wanted.position);
    if (differs(&Placement::rotation))
        object.SetRotation(wanted.rotation);
    if (differs(&Placement::scale))
        object.SetScale(wanted.scale);
}

bool TakeSetting(Component& component, const LayoutNode::Setting& setting)
{
    // False when there is no such field or the text does not fit, and then it does not count as a
    // change.
    for (const ComponentField& field : ComponentField::Of(component))
        if (field.Name() == setting.name)
            return SetFromText(field.In(component), setting.value);
    return false;
}

Component* PartOf(const SceneObject& object, const ComponentClass& type)
{
    // Asks for exactly this class; a component of a derived one is not taken.
    const auto found =
        std::ranges::find_if(object.Components(), [&type](const Component* each) { return &each->Type() == &type; });
    return found == object.Components().end() ? nullptr : *found;
}

} // namespace

// Goes through an object and the looks that it could have.
class LookTaker {
public:
    static void Take(SceneObject& object, const LayoutNode& wanted, const Nodes& others, bool isRoot = true)
    {
        // The root keeps its placement and its active state, whatever the looks say about them.
        if (!isRoot)
            TakePlace(object, wanted.placement, others);
        TakeParts(object, wanted, others);
        for (const LayoutNode& child : wanted.children)
            TakeBelow(object, wanted, child, others);
        if (!isRoot &&
            std::ranges::any_of(others, [&](const LayoutNode* other) { return other->isActive != wanted.isActive; }))
            object.SetActive(wanted.isActive);
    }

private:
    static void TakeParts(SceneObject& object, const LayoutNode& wanted, const Nodes& others)
    {
        bool hasChanged = false;
        for (size_t i = 0; i < wanted.parts.size(); ++i) {
            const LayoutNode::Part& part = wanted.parts[i];
            Component* component = PartOf(object, *part.type);
            for (const LayoutNode::Setting& setting : part.settings)
                if (component && std::ranges::any_of(others, [&](const LayoutNode* other) {
                        // Parts are matched by their position in the list. A look that lacks the
                        // setting gives an empty text, which differs from any other value.
                        return i < other->parts.size() && other->parts[i].Value(setting.name) != setting.value;
                    }))
                    hasChanged |= TakeSetting(*component, setting);
        }
        // Told once for each component after all settings of the object are in, and to all its
        // components, not just to those that changed.
        if (hasChanged)
            for (Component* component : object.Components())
                component->WhenDressed();
    }

    // Children are found again by their names, since code may have taken some elsewhere.
    static void TakeBelow(SceneObject& object, const LayoutNode& wanted, const LayoutNode& child, const Nodes& others)
    {
        const int place = PlaceAmongNamesakes(wanted.children, child);
        const auto made =
            Namesake(object.Children(), child.name, place, [](SceneObject* each) { return each->Name(); });
        // A child that is no longer here is passed over together with all that was below it.
        if (made == object.Children().end())
            return;
        // Looks without such a child drop out, so below this point just those that have it are
        // compared.
        Nodes same;
        for (const LayoutNode* other : others)
            if (const LayoutNode* like = ChildLike(*other, child, place))
                same.push_back(like);
        Take(**made, child, same, false);
    }
};

void ApplyLook(Component& made, std::string_view look)
{
    ApplyLook(made.ThisObject(), made.Type().info().name, look);
}

void ApplyLook(SceneObject& made, std::string_view layout, std::string_view look)
{
    LayoutLibrary& library = LayoutLibrary::Get();
    Nodes others;
    for (const std::string& name : library.LooksOf(layout))
        others.push_back(&library.Read(layout, name).root);
    LookTaker::Take(made, library.Read(layout, look).root, others);
}
