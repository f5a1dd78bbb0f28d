#include "engine/scene/Scene.h"

#include "engine/core/Log.h"
#include "engine/motion/Tweens.h"

void Scene::CallList::Remove(Component* component)
{
    auto found = std::find(components.begin(), components.end(), component);
    if (found == components.end())
        return;
    *found = nullptr;
    hasGaps = true;
}

template <class Call> void Scene::CallList::ForEach(Call call)
{
    for (size_t i = 0, count = components.size(); i < count; ++i) // those that join meanwhile wait a frame
        if (Component* component = components[i])
            try {
                call(*component);
            } catch (...) {
                LogException(components[i] ? component->Path() : "an object destroyed in its own hook");
            }
    if (std::exchange(hasGaps, false))
        std::erase(components, nullptr);
}

Scene::Scene() : root(new SceneObject("Scene")), lasting(new SceneObject("Lasting"))
{
    for (SceneObject* top : {root, lasting})
        top->isActiveInTree = true;
}

Scene::~Scene()
{
    for (SceneObject* top : {root, lasting}) {
        top->Die();
        buried.push_back(top);
    }
    EndFrame();
}

void Scene::Clear()
{
    while (!root->children.empty())
        root->children.back()->Destroy();
}

SceneObject* Scene::Find(std::string_view name)
{
    auto search = [name](auto& self, SceneObject& from) -> SceneObject* {
        if (!from.isActiveInTree)
            return nullptr;
        if (from.name == name)
            return &from;
        for (SceneObject* child : from.children)
            if (SceneObject* found = self(self, *child))
                return found;
        return nullptr;
    };
    SceneObject* found = search(search, *root);
    return found ? found : search(search, *lasting);
}

void Scene::Begin(Component& component)
{
    if (!component.isStarted) {
        pending.push_back(component);
        return;
    }
    if (component.type->Has(Hook::EachFrame))
        eachFrame.Add(&component);
    if (component.type->Has(Hook::LateInFrame))
        lateInFrame.Add(&component);
}

void Scene::End(Component& component)
{
    routines.StopAll(component);
    if (!component.isStarted) {
        std::erase(pending, Ref<Component>(component));
        return;
    }
    if (component.type->Has(Hook::EachFrame))
        eachFrame.Remove(&component);
    if (component.type->Has(Hook::LateInFrame))
        lateInFrame.Remove(&component);
}

void Scene::StartPending()
{
    while (!pending.empty())
        for (const Ref<Component>& starting : std::exchange(pending, {}))
            if (starting && starting->isHeard && !starting->isStarted) {
                starting->isStarted = true;
                Begin(*starting);
                Guarded(starting->Path(), [&] { starting->WhenStarted(); });
            }
}

void Scene::Update()
{
    StartPending();
    eachFrame.ForEach([](Component& component) { component.EachFrame(); });
    routines.Resume(Waiting::Moment::Routines);
    lateInFrame.ForEach([](Component& component) { component.LateInFrame(); });
}

void Scene::EndFrame()
{
    routines.Resume(Waiting::Moment::EndOfFrame);
    if (!buried.empty() && Tweens::Exists())
        Tweens::Get().EndOrphans();
    for (SceneObject* object : std::exchange(buried, {}))
        delete object;
}
