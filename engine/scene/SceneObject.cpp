#include "engine/scene/SceneObject.h"

#include "engine/core/Log.h"
#include "engine/scene/Scene.h"

SceneObject::SceneObject(std::string name) : name(std::move(name))
{
    object = this;
}

SceneObject::~SceneObject()
{
    for (SceneObject* child : children)
        delete child;
    for (Component* component : components)
        delete component;
}

Component& SceneObject::AddComponent(const ComponentClass& type)
{
    Component& component = *components.emplace_back(type.make().release());
    component.object = this;
    component.type = &type;
    Scene::NoteTreeChange();
    component.Wake();
    return component;
}

void SceneObject::Enter(SceneObject* newParent, size_t index)
{
    parent = newParent;
    parent->children.insert(parent->children.begin() + static_cast<long>(std::min(index, parent->children.size())),
                            this);
    MarkMoved();
    Scene::NoteTreeChange();
    SetActiveInTree(isActive && parent->isActiveInTree);
}

void SceneObject::Leave()
{
    if (parent)
        std::erase(parent->children, this);
    parent = nullptr;
    Scene::NoteTreeChange();
}

template <class Visit> void SceneObject::ForEachComponent(Visit visit)
{
    for (size_t i = 0; i < components.size(); ++i) // hooks may add more
        visit(*components[i]);
}

// Flags first, then hooks, parents before children: whoever hears of it finds everything below as it will be.
void SceneObject::SetActiveInTree(bool activeInTree)
{
    std::vector<Ref<SceneObject>> changed;
    auto mark = [&](auto& self, SceneObject& object, bool isActiveAbove) -> void {
        bool isActiveNow = isActiveAbove && object.isActive;
        if (object.isActiveInTree == isActiveNow)
            return;
        object.isActiveInTree = isActiveNow;
        changed.push_back(object);
        for (SceneObject* child : object.children)
            self(self, *child, isActiveNow);
    };
    if (isActiveInTree == activeInTree)
        return;
    mark(mark, *this, activeInTree);
    Scene::NoteTreeChange();
    if (activeInTree)
        for (const Ref<SceneObject>& object : changed)
            if (object)
                object->ForEachComponent([](Component& component) {
                    if (!component.isCreated && component.object->isActiveInTree) {
                        component.isCreated = true;
                        Guarded(component.Path(), [&] { component.WhenCreated(); });
                    }
                });
    for (const Ref<SceneObject>& object : changed)
        if (object)
            object->ForEachComponent(
                [](Component& component) { component.object->isActiveInTree ? component.Wake() : component.Sleep(); });
}

void SceneObject::MarkMoved()
{
    Scene::NoteChange();
    if (isMatrixStale)
        return;
    isMatrixStale = true;
    for (SceneObject* child : children)
        child->MarkMoved();
}

void SceneObject::MarkResized()
{
    MarkMoved();
    ForEachComponent([](Component& component) {
        if (component.isHeard && component.type->Has(Hook::WhenResized))
            Guarded(component.Path(), [&] { component.WhenResized(); });
    });
    for (size_t i = 0; i < children.size(); ++i)
        if (children[i]->anchorMin != children[i]->anchorMax)
            children[i]->MarkResized();
}

Vec2 SceneObject::ParentSize() const
{
    return parent ? parent->Size() : Vec2();
}

Vec2 SceneObject::AnchorPoint() const
{
    if (!parent)
        return {};
    Vec2 part{Mix(anchorMin.x, anchorMax.x, pivot.x), Mix(anchorMin.y, anchorMax.y, pivot.y)};
    return (part - parent->pivot) * parent->Size();
}

// Everything below hears of it before anything goes, and nobody can reach it any more.
void SceneObject::Die()
{
    for (size_t i = 0; i < children.size(); ++i)
        children[i]->Die();
    ForEachComponent([](Component& component) {
        component.Sleep();
        if (component.isCreated)
            Guarded(component.Path(), [&] { component.WhenDestroyed(); });
    });
    for (Component* component : components) {
        Scene::Get().routines.StopAll(*component);
        component->Forget();
    }
    isActiveInTree = false;
    Forget();
}
