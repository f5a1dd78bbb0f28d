#pragma once

#include "engine/scene/Component.h"

#include <memory>

// One thing in the scene: a name, a place, a rectangle, children and components. Everything there is to do with it is
// declared by Placed; this class holds the data. The tree owns its objects, everybody else holds a Ref.
class SceneObject final : public Object, public Placed {
public:
    explicit SceneObject(std::string name); // by itself; Placed::AddChild makes one in the tree
    ~SceneObject() override;

    Component& AddComponent(const ComponentClass& type); // created, and enabled when active, before it returns

private:
    friend class Placed;
    friend class Component;
    friend class Scene;
    friend class LayoutBuilder;
    friend class DrawList;

    void Enter(SceneObject* newParent, size_t index);
    void Leave();
    void SetActiveInTree(bool isActive); // tells all below
    template <class Visit> void ForEachComponent(Visit visit);
    void MarkMoved();
    void MarkResized();
    Vec2 ParentSize() const;
    Vec2 AnchorPoint() const; // where the anchors are, from the parent's pivot
    void Die();

    std::string name;
    SceneObject* parent = nullptr;
    std::vector<SceneObject*> children;
    std::vector<Component*> components;

    Vec2 anchorMin{0.5f, 0.5f};
    Vec2 anchorMax{0.5f, 0.5f};
    Vec2 pivot{0.5f, 0.5f};
    Vec2 position;
    Vec2 sizeDelta;
    float depth = 0; // z: kept for those who ask, drawn order comes from the tree
    Vec3 rotation;
    Vec3 scale{1, 1, 1};

    bool isActive = true;
    bool isActiveInTree = false;
    mutable bool isMatrixStale = true; // then those of all below are, too
    mutable Matrix toWorld;
};

template <class T> T& Placed::Add()
{
    return static_cast<T&>(object->AddComponent(ComponentClassOf<T>()));
}

template <class T> T* Placed::Get() const
{
    for (Component* component : Components())
        if (T* found = dynamic_cast<T*>(component))
            return found;
    return nullptr;
}

template <class T> T& Placed::GetOrAdd()
{
    T* found = Get<T>();
    return found ? *found : Add<T>();
}

template <class T> T* Placed::GetBelow(bool alsoInactive) const
{
    if (!alsoInactive && !IsActiveInTree())
        return nullptr;
    if (T* found = Get<T>())
        return found;
    for (SceneObject* child : Children())
        if (T* found = child->GetBelow<T>(alsoInactive))
            return found;
    return nullptr;
}

template <class T> T* Placed::GetAbove() const
{
    if (T* found = Get<T>())
        return found;
    return Parent() ? Parent()->GetAbove<T>() : nullptr;
}

template <class T> std::vector<T*> Placed::GetAllBelow(bool alsoInactive) const
{
    std::vector<T*> all;
    auto collect = [&](auto& self, const Placed& place) -> void {
        if (!alsoInactive && !place.IsActiveInTree())
            return;
        for (Component* component : place.Components())
            if (T* found = dynamic_cast<T*>(component))
                all.push_back(found);
        for (SceneObject* child : place.Children())
            self(self, *static_cast<const Placed*>(child));
    };
    collect(collect, *this);
    return all;
}
