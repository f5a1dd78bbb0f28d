/*
 * Copies a scene object with its components and children, and makes references within it point
 * into the copy. LayoutBuilder::Copy walks down the tree and notes each original's handle beside
 * its twin. Placed::Clone turns those pairs into a table, redirects the references by it, and only
 * then enters the copy into the tree.
 */
#include "engine/scene/FieldAccess.h"
#include "engine/scene/LayoutBuilder.h"

#include <unordered_map>

namespace {

// Which object or component of the clone stands for which of the original.
using Counterparts = std::unordered_map<uint64_t, ObjectHandle>;

// The slot takes the upper half and the generation the lower: slot 3, generation 5 gives
// 0x300000005.
uint64_t KeyOf(ObjectHandle handle)
{
    return static_cast<uint64_t>(handle.slot) << 32 | handle.generation;
}

void Redirect(void* reference, const Counterparts& counterparts)
{
    auto* handle = static_cast<ObjectHandle*>(reference); // all that a Ref holds
    auto found = counterparts.find(KeyOf(*handle));
    // A handle that is not in the table points outside of what was copied, and stays as it is.
    if (found != counterparts.end())
        *handle = found->second;
}

void RedirectReferences(Component& component, const Counterparts& counterparts)
{
    for (const NamedField& field : FieldsOf(component)) {
        const FieldType& type = *field.value.type;
        if (type.kind == FieldKind::Ref)
            Redirect(field.value.at, counterparts);
        else if (type.kind == FieldKind::List && type.element->kind == FieldKind::Ref)
            for (size_t i = 0; i < type.count(field.value.at); ++i)
                Redirect(type.at(field.value.at, i), counterparts);
    }
}

void CopyFields(Component& from, Component& to)
{
    std::vector<NamedField> source = FieldsOf(from);
    std::vector<NamedField> target = FieldsOf(to);
    // Both are of one class, so the same index means the same field. Where a type has no copy
    // function, the twin keeps the value it was made with.
    for (size_t i = 0; i < source.size(); ++i)
        if (source[i].value.type->copy)
            source[i].value.type->copy(target[i].value.at, source[i].value.at);
}

} // namespace

SceneObject* LayoutBuilder::Copy(const SceneObject& from, std::vector<std::pair<ObjectHandle, Object*>>& copies)
{
    auto* copy = new SceneObject(from.name);
    copies.emplace_back(from.Handle(), copy);
    copy->anchorMin = from.anchorMin;
    copy->anchorMax = from.anchorMax;
    copy->pivot = from.pivot;
    copy->position = from.position;
    copy->sizeDelta = from.sizeDelta;
    copy->depth = from.depth;
    copy->rotation = from.rotation;
    copy->scale = from.scale;
    copy->isActive = from.isActive;
    for (Component* component : from.components) {
        Component& twin = Attach(*copy, *component->type);
        twin.isEnabled = component->isEnabled;
        CopyFields(*component, twin);
        copies.emplace_back(component->Handle(), &twin);
    }
    for (const SceneObject* child : from.children)
        Adopt(*copy, *Copy(*child, copies));
    return copy;
}

SceneObject& Placed::Clone(const Placed* parent) const
{
    std::vector<std::pair<ObjectHandle, Object*>> copies;
    SceneObject* copy = LayoutBuilder::Copy(*object, copies);
    Counterparts counterparts;
    // The table is complete before any reference is changed, because one may point to an object
    // that was copied after its holder.
    for (const auto& [original, twin] : copies)
        counterparts[KeyOf(original)] = twin->Handle();
    for (const auto& [original, twin] : copies)
        if (auto* component = dynamic_cast<Component*>(twin))
            RedirectReferences(*component, counterparts);
    // Without a parent the copy goes below the original's own, which must exist then.
    LayoutBuilder::Enter(*copy, parent ? parent->ThisObject() : *object->parent);
    return *copy;
}
