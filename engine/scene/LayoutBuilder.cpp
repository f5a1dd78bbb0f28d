/*
 * Makes a tree of objects from a tree of layout nodes in two passes. The first creates each object
 * with its placement, components and plain values; the second goes over the finished tree and
 * points the reference fields of components at objects below them that carry the field's name. A
 * value that does not fit becomes a complaint with its place, and building goes on.
 */
#include "engine/scene/LayoutBuilder.h"

#include "engine/scene/ComponentField.h"
#include "engine/scene/FieldText.h"

#include <algorithm>

namespace {

// The object itself, or its component of the wanted class.
Object* Match(SceneObject& object, const void* target)
{
    // An object is not among its own components, so its tag is compared apart. Of the components,
    // the first that is of the wanted class or derives from it is taken.
    if (target == &TagOf<SceneObject>)
        return &object;
    for (Component* component : object.Components())
        if (component->Type().info().IsA(target))
            return component;
    return nullptr;
}

// The objects below another, the nearest first.
class Surroundings {
public:
    explicit Surroundings(const SceneObject& center) : objects(center.Children().begin(), center.Children().end())
    {
        // The list grows while the loop runs over it, which puts children before grandchildren. An
        // index stays good when the vector moves its memory; an iterator would not.
        for (size_t i = 0; i < objects.size(); ++i)
            objects.insert(objects.end(), objects[i]->Children().begin(), objects[i]->Children().end());
    }

    Object* Find(std::string_view name, const void* target) const
    {
        // An object of the right name that lacks the wanted class does not end the search, since
        // one further down may have it.
        for (SceneObject* object : objects)
            if (object->Name() == name)
                if (Object* match = Match(*object, target))
                    return match;
        return nullptr;
    }

    // What stands in an object of that name, or else all that have the name themselves.
    std::vector<Object*> FindAll(std::string_view name, const void* target) const
    {
        // For a field called rows, an object "rows" with three fitting children gives those three.
        // When no object of that name has a fitting child, the objects called rows are taken
        // themselves, as far as they fit.
        std::vector<Object*> inside;
        std::vector<Object*> named;
        auto add = [target](std::vector<Object*>& found, SceneObject& object) {
            if (Object* match = Match(object, target))
                found.push_back(match);
        };
        for (SceneObject* object : objects)
            if (object->Name() == name) {
                add(named, *object);
                for (SceneObject* child : object->Children())
                    add(inside, *child);
            }
        return inside.empty() ? named : inside;
    }

private:
    std::vector<SceneObject*> objects;
};

// One that finds nothing refers to nothing, once: whoever asks for its first is stopped as by any part that is missing.
void FillList(const FieldValue& list, const std::vector<Object*>& objects)
{
    // Three objects found give three handles. With none found, a list whose elements must be there
    // gets size 1, and the loop below leaves that handle unfilled; one whose elements may be
    // missing gets size 0.
    const bool isMissing = objects.empty() && !list.type->element->mayBeMissing;
    list.type->resize(list.at, isMissing ? 1 : objects.size());
    for (size_t i = 0; i < objects.size(); ++i)
        *static_cast<ObjectHandle*>(list.type->at(list.at, i)) = objects[i]->Handle();
}

bool RefersToOthers(Component& component)
{
    const std::vector<ComponentField>& fields = ComponentField::Of(component);
    return std::any_of(fields.begin(), fields.end(),
                       [](const ComponentField& field) { return field.IsReference() || field.IsListOfReferences(); });
}

} // namespace

std::unique_ptr<SceneObject> LayoutBuilder::Build(const LayoutNode& root)
{
    auto made = std::make_unique<SceneObject>(root.name);
    FillObject(*made, root);
    // Has to wait for the whole tree, since a reference may mean an object at any depth below.
    FillReferences(*made);
    return made;
}

void LayoutBuilder::FillObject(SceneObject& object, const LayoutNode& node)
{
    static_cast<Placement&>(object) = node.placement;
    object.isActive = node.isActive;
    object.UpdateSize();
    for (const LayoutNode::Part& part : node.parts)
        FillFields(object.Attach(*part.type), part);
    // The child is adopted before it is filled, so parents have their placement and updated size
    // before their children do.
    for (const LayoutNode& child : node.children)
        FillObject(object.Adopt(std::make_unique<SceneObject>(child.name)), child);
}

void LayoutBuilder::FillFields(Component& component, const LayoutNode::Part& part)
{
    if (part.settings.empty())
        return;
    for (const ComponentField& field : ComponentField::Of(component))
        for (const LayoutNode::Setting& setting : part.settings)
            if (setting.name == field.Name() && !SetFromText(field.In(component), setting.value))
                complaints.push_back(setting.place.ToText() + ": \"" + setting.value + "\" does not fit " +
                                     setting.name + " of " + part.type->info().name);
}

// A field and the object it means share their name.
void LayoutBuilder::FillReferences(SceneObject& object)
{
    for (Component* component : object.Components()) {
        // Collecting the surroundings walks all objects below, so components without references
        // are spared it.
        if (!RefersToOthers(*component))
            continue;
        Surroundings surroundings(object);
        for (const ComponentField& field : ComponentField::Of(*component)) {
            // A single reference that finds nothing keeps the value it had.
            FieldValue value = field.In(*component);
            if (field.IsListOfReferences())
                FillList(value, surroundings.FindAll(field.Name(), value.type->element->target));
            else if (Object* found =
                         field.IsReference() ? surroundings.Find(field.Name(), value.type->target) : nullptr)
                *static_cast<ObjectHandle*>(value.at) = found->Handle();
        }
    }
    for (SceneObject* child : object.Children())
        FillReferences(*child);
}
