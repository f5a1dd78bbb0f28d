#include "engine/scene/LayoutBuilder.h"

#include "engine/scene/FieldAccess.h"
#include "engine/scene/Scene.h"

namespace {

// "top-left", "bottom", "center": words for the parts of the parent's rectangle.
bool ReadAnchor(std::string_view text, Vec2& anchor)
{
    anchor = {0.5f, 0.5f};
    while (!text.empty()) {
        size_t dash = std::min(text.find('-'), text.size());
        std::string_view word = text.substr(0, dash);
        if (word == "left" || word == "right")
            anchor.x = word == "right";
        else if (word == "top" || word == "bottom")
            anchor.y = word == "top";
        else if (word != "center")
            return false;
        text.remove_prefix(std::min(dash + 1, text.size()));
    }
    return true;
}

Component* ComponentFor(const SceneObject& object, const void* target)
{
    for (Component* component : object.Components())
        if (component->Type().info().IsA(target))
            return component;
    return nullptr;
}

Object* Match(SceneObject& object, const void* target)
{
    return target == &TagOf<SceneObject> ? static_cast<Object*>(&object) : ComponentFor(object, target);
}

// The nearest object of that name that has what is asked for.
Object* FindFor(const SceneObject& from, std::string_view name, const void* target)
{
    std::vector<SceneObject*> level(from.Children().begin(), from.Children().end());
    while (!level.empty()) {
        std::vector<SceneObject*> next;
        for (SceneObject* object : level) {
            if (object->Name() == name)
                if (Object* match = Match(*object, target))
                    return match;
            next.insert(next.end(), object->Children().begin(), object->Children().end());
        }
        level = std::move(next);
    }
    return nullptr;
}

void FillList(const SceneObject& object, const NamedField& field)
{
    const FieldType& type = *field.value.type;
    SceneObject* holder = object.FindBelow(*field.name);
    if (!holder)
        return;
    std::vector<Object*> matches;
    for (SceneObject* child : holder->Children())
        if (Object* match = Match(*child, type.element->target))
            matches.push_back(match);
    type.resize(field.value.at, matches.size());
    for (size_t i = 0; i < matches.size(); ++i)
        *static_cast<ObjectHandle*>(type.at(field.value.at, i)) = matches[i]->Handle();
}

} // namespace

Component& LayoutBuilder::Attach(SceneObject& object, const ComponentClass& type)
{
    Component& component = *object.components.emplace_back(type.make().release());
    component.object = &object;
    component.type = &type;
    return component;
}

void LayoutBuilder::Adopt(SceneObject& parent, SceneObject& child)
{
    child.parent = &parent;
    parent.children.push_back(&child);
}

void LayoutBuilder::Enter(SceneObject& object, SceneObject& parent)
{
    object.Enter(&parent, parent.children.size());
}

void LayoutBuilder::Place(SceneObject& object, const LayoutNode& node, std::vector<std::string>& complaints)
{
    for (const LayoutNode::Setting& setting : node.placement) {
        bool fits = true;
        Margins margins;
        if (setting.name == "at") {
            fits = object.position.SetText(setting.value);
        } else if (setting.name == "size") {
            fits = object.sizeDelta.SetText(setting.value);
        } else if (setting.name == "anchor") {
            fits = ReadAnchor(setting.value, object.anchorMin);
            object.anchorMax = object.anchorMin;
        } else if (setting.name == "pivot") {
            fits = object.pivot.SetText(setting.value) || ReadAnchor(setting.value, object.pivot);
        } else if (setting.name == "scale") {
            fits = object.scale.SetText(setting.value);
        } else if (setting.name == "rotate") {
            FieldValue degrees(object.rotation.z);
            fits = SetFromText(degrees, setting.value) || object.rotation.SetText(setting.value);
        } else if (setting.name == "active") {
            fits = SetFromText(FieldValue(object.isActive), setting.value);
        } else { // stretch, wide, tall: between the parent's edges, less the margins
            fits = margins.SetText(setting.value);
        }
        if (!fits)
            complaints.push_back(setting.place + ": \"" + setting.value + "\" is no " + setting.name);
    }
    for (const LayoutNode::Setting& setting : node.placement) {
        Margins margins;
        margins.SetText(setting.value);
        if (setting.name == "stretch" || setting.name == "wide") {
            object.anchorMin.x = 0;
            object.anchorMax.x = 1;
            object.sizeDelta.x = -margins.left - margins.right;
            object.position.x = Mix(margins.left, -margins.right, object.pivot.x);
        }
        if (setting.name == "stretch" || setting.name == "tall") {
            if (setting.name == "tall" && setting.value.find(' ') != std::string::npos)
                std::tie(margins.top, margins.bottom) = std::pair(margins.left, margins.top);
            object.anchorMin.y = 0;
            object.anchorMax.y = 1;
            object.sizeDelta.y = -margins.top - margins.bottom;
            object.position.y = Mix(margins.bottom, -margins.top, object.pivot.y);
        }
    }
}

void LayoutBuilder::FillFields(Component& component, const LayoutNode::Part& part, std::vector<std::string>& complaints)
{
    if (part.settings.empty())
        return;
    std::vector<NamedField> fields = FieldsOf(component);
    for (const LayoutNode::Setting& setting : part.settings)
        for (const NamedField& field : fields)
            if (*field.name == setting.name && !SetFromText(field.value, setting.value))
                complaints.push_back(setting.place + ": \"" + setting.value + "\" does not fit " + setting.name +
                                     " of " + part.type->info().name);
}

void LayoutBuilder::FillReferences(SceneObject& object)
{
    for (Component* component : object.components)
        for (const NamedField& field : FieldsOf(*component)) {
            const FieldType& type = *field.value.type;
            if (type.kind == FieldKind::Ref) {
                if (Object* match = FindFor(object, *field.name, type.target))
                    *static_cast<ObjectHandle*>(field.value.at) = match->Handle();
            } else if (type.kind == FieldKind::List && type.element->kind == FieldKind::Ref) {
                FillList(object, field);
            }
        }
    for (SceneObject* child : object.children)
        FillReferences(*child);
}

SceneObject* LayoutBuilder::Build(const LayoutNode& root, std::vector<std::string>& complaints)
{
    auto build = [&](auto& self, const LayoutNode& node) -> SceneObject* {
        auto* object = new SceneObject(node.name);
        Place(*object, node, complaints);
        for (const LayoutNode::Part& part : node.parts)
            FillFields(Attach(*object, *part.type), part, complaints);
        for (const LayoutNode& child : node.children)
            Adopt(*object, *self(self, child));
        return object;
    };
    SceneObject* made = build(build, root);
    FillReferences(*made);
    return made;
}
