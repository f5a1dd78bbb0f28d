/*
 * Drives the frame for all components and frees dead objects. A component enters through Begin,
 * waits in pending until StartPending starts it, then sits in the call lists for the hooks its
 * type has until End takes it out. Update must come before EndFrame, which resumes the last
 * routines and frees what was buried. While inFront is set, whatever is not below it is passed
 * over but keeps its place in the lists.
 */
#include "engine/scene/Scene.h"

#include "engine/core/Log.h"
#include "engine/tween/Tweens.h"

void Scene::CallList::Add(Component& component)
{
    if (component.*place != Component::Nowhere)
        return;
    component.*place = components.size();
    components.push_back(&component);
}

void Scene::CallList::Remove(Component& component)
{
    size_t at = std::exchange(component.*place, Component::Nowhere);
    if (at == Component::Nowhere)
        return;
    // Erasing here would shift the entries under a walk in progress and make the later components'
    // places wrong; a null keeps every index valid.
    components[at] = nullptr;
    hasGaps = true;
}

template <class Call> void Scene::CallList::ForEach(Call call)
{
    for (size_t i = 0, count = components.size(); i < count; ++i) // those that join meanwhile wait a frame
        if (Component* component = components[i])
            try {
                call(*component);
            } catch (...) {
                LogException(component->Path());
            }
    if (std::exchange(hasGaps, false))
        CloseGaps();
}

void Scene::CallList::CloseGaps()
{
    std::erase(components, nullptr);
    for (size_t i = 0; i < components.size(); ++i)
        components[i]->*place = i;
}

Scene::Scene() : root(new SceneObject("Scene")), lasting(new SceneObject("Lasting"))
{
    for (SceneObject* top : {root, lasting}) {
        top->isTop = true;
        top->UpdateActivity();
    }
}

Scene::~Scene()
{
    for (SceneObject* top : {root, lasting}) {
        top->Die();
        Bury(top);
    }
    FreeBuried();
}

void Scene::Clear()
{
    constexpr int Rounds = 10; // what dies may leave something behind, but not for ever
    // Each round walks a copy made of Refs, since destroying one child may change the list or take
    // others with it.
    for (int i = 0; i < Rounds && !root->children.empty(); ++i)
        for (const Ref<SceneObject>& each : std::vector<Ref<SceneObject>>(root->children.begin(), root->children.end()))
            if (each)
                each->Destroy();
}

SceneObject* Scene::Find(std::string_view name)
{
    auto search = [name](auto& self, SceneObject& from) -> SceneObject* {
        // Leaves out the whole branch, so nothing below an inactive object is looked at.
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
        eachFrame.Add(component);
    if (component.type->Has(Hook::LateInFrame))
        lateInFrame.Add(component);
}

void Scene::End(Component& component)
{
    eachFrame.Remove(component);
    lateInFrame.Remove(component);
}

bool Scene::StandsStill(const Component& component) const
{
    return inFront && !component.IsBelow(*inFront);
}

void Scene::StartPending()
{
    size_t kept = 0;
    for (size_t i = 0; i < pending.size(); ++i) { // those that it brings into being start in the same frame
        Component* component = pending[i].Get();
        if (component && StandsStill(*component)) {
            // Moves the entry to the front part that survives. With A, B, C pending and only B
            // standing still, B goes to slot 0 and the resize leaves one entry.
            pending[kept++] = component;
            continue;
        }
        // Drops what is gone or no longer heard, and duplicates: a second entry finds isStarted
        // already true.
        if (!component || !component->isHeard || std::exchange(component->isStarted, true))
            continue;
        // Listed before its hook runs, so that a WhenStarted that disables the component leaves
        // End something to remove.
        Begin(*component);
        component->Call(&Component::WhenStarted);
    }
    pending.resize(kept);
}

void Scene::Update()
{
    StartPending();
    eachFrame.ForEach([this](Component& component) {
        if (!StandsStill(component))
            component.EachFrame();
    });
    routines.Resume(Waiting::Moment::Routines, inFront.Get());
    lateInFrame.ForEach([this](Component& component) {
        if (!StandsStill(component))
            component.LateInFrame();
    });
}

void Scene::EndFrame()
{
    // Runs before the freeing, so what these routines bury still goes in this frame.
    routines.Resume(Waiting::Moment::EndOfFrame, inFront.Get());
    if (!buried.empty())
        FreeBuried();
}

void Scene::FreeBuried()
{
    if (Tweens::Exists())
        Tweens::Get().EndOrphans();
    // Dying may bury more, so the size and the element are read anew each time.
    for (size_t i = 0; i < buried.size(); ++i) {
        buried[i]->Die(); // what was put below it since then goes with it
        delete buried[i];
    }
    buried.clear();
}
