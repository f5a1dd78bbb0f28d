#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Placement.h"

#include <memory>

// One thing in the scene: a name, a place, a rectangle, children and components. Everything there is to do with it is
// declared by Placed; this class holds the data. The tree owns its objects, everybody else holds a Ref.
class SceneObject final : public Object, public Placed, private Placement {
public:
    explicit SceneObject(std::string name); // by itself; Placed::AddChild makes one in the tree
    ~SceneObject() override;

    Component& AddComponent(const ComponentClass& type);   // created, and enabled when active, before it returns
    SceneObject& Take(std::unique_ptr<SceneObject> child); // one that was made by itself; here its hooks run

private:
    friend class Placed;
    friend class Component;
    friend class Scene;
    friend class LayoutBuilder;
    friend class Copier;
    friend class DrawList;

    using Changed = std::vector<Ref<SceneObject>>;

    Component& Attach(const ComponentClass& type); // without a word to anybody, as long as it is not in the tree
    SceneObject& Adopt(std::unique_ptr<SceneObject> child); // likewise
    void Enter(SceneObject& newParent);
    void Leave();
    void UpdateActivity(); // works out whether it is active in the tree, and tells all below
    void MarkActive(bool isActiveAbove, Changed& changed);
    template <class Visit> void ForEachComponent(Visit visit);
    void MarkMoved();
    void UpdateSize(); // works it out from the anchors, and tells all that depend on it
    void TellResized();
    Vec2 StretchIn(const SceneObject* above) const;     // the distance between the anchors
    Vec2 AnchorPointIn(const SceneObject* above) const; // where they are, from that object's pivot
    Matrix ToParent() const;
    void KeepPlaceBelow(const SceneObject& newParent);
    void MatchPicture(const Matrix& local);
    void Die();
    void MarkDying();
    void TellEnd();
    void ForgetAll();

    std::string name;
    SceneObject* parent = nullptr;
    std::vector<SceneObject*> children;
    std::vector<Component*> components;

    Vec2 size; // always that of the moment

    bool isActive = true;
    bool isActiveInTree = false;
    bool isDying = false;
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
