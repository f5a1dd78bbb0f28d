/*
 * Copies a tree of scene objects in two passes. CopyObject and CopyComponent make the twins and
 * fill counterparts and copies on the way; RedirectReferences then goes over the copied components
 * and swaps handles by that table. The second pass has to wait for the first, since a reference
 * may point to something that is copied later.
 */
#include "engine/scene/Copier.h"

#include "engine/scene/ComponentField.h"

namespace {

uint64_t KeyOf(ObjectHandle handle)
{
    return static_cast<uint64_t>(handle.slot) << 32 | handle.generation;
}

} // namespace

std::unique_ptr<SceneObject> Copier::Copy(const SceneObject& original)
{
    std::unique_ptr<SceneObject> copy = CopyObject(original);
    for (Component* component : copies)
        RedirectReferences(*component);
    return copy;
}

std::unique_ptr<SceneObject> Copier::CopyObject(const SceneObject& original)
{
    auto copy = std::make_unique<SceneObject>(original.name);
    counterparts[KeyOf(original.Handle())] = copy->Handle();
    // Assigns only the Placement part; what lies beyond it is copied piece by piece below.
    static_cast<Placement&>(*copy) = original;
    copy->size = original.size;
    copy->isActive = original.isActive;
    for (Component* component : original.components)
        copies.push_back(&CopyComponent(*component, *copy));
    for (const SceneObject* child : original.children)
        copy->Adopt(CopyObject(*child));
    return copy;
}

Component& Copier::CopyComponent(Component& original, SceneObject& owner)
{
    Component& copy = owner.Attach(original.Type());
    counterparts[KeyOf(original.Handle())] = copy.Handle();
    // Written directly, since SetEnabled would also note a tree change and run Wake or Sleep.
    copy.isEnabled = original.isEnabled;
    for (const ComponentField& field : ComponentField::Of(original))
        if (field.Type().copy)
            field.Type().copy(field.In(copy).at, field.In(original).at);
    return copy;
}

void Copier::RedirectReferences(Component& copy) const
{
    for (const ComponentField& field : ComponentField::Of(copy)) {
        const FieldType& type = field.Type();
        void* value = field.In(copy).at;
        if (field.IsReference())
            Redirect(value);
        else if (field.IsListOfReferences())
            for (size_t i = 0; i < type.count(value); ++i)
                Redirect(type.at(value, i));
    }
}

void Copier::Redirect(void* reference) const
{
    auto* handle = static_cast<ObjectHandle*>(reference); // all that a Ref holds
    auto found = counterparts.find(KeyOf(*handle));
    // What is not among the counterparts lies outside of the original, so the copy goes on sharing
    // it.
    if (found != counterparts.end())
        *handle = found->second;
}
