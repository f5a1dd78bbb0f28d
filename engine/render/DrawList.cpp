#include "engine/render/DrawList.h"

#include "engine/render/Canvas.h"
#include "engine/render/ClipArea.h"
#include "engine/scene/Scene.h"

#include <algorithm>

DrawList& DrawList::Current()
{
    static DrawList list;
    if (list.treeChanges != Scene::TreeChanges()) {
        list.Gather();
        list.treeChanges = Scene::TreeChanges();
    }
    return list;
}

void DrawList::Gather()
{
    entries.clear();
    groups.clear();
    clips.clear();
    Visit(Scene::Get().Root(), {});
    Visit(Scene::Get().Lasting(), {});
    std::stable_sort(entries.begin(), entries.end(), [](const Entry& a, const Entry& b) { return a.order < b.order; });
    UpdateAlphasAndClips();
}

void DrawList::Visit(const SceneObject& object, Place place)
{
    if (!object.IsActiveInTree())
        return;
    for (Component* component : object.Components()) { // what an object's group and canvas say holds for itself, too
        if (!component->IsRunning())
            continue;
        if (auto* canvas = dynamic_cast<Canvas*>(component)) {
            place.layer = canvas->Layer();
            if (canvas->OverridesOrder())
                place.order = canvas->Order();
        } else if (auto* group = dynamic_cast<Group*>(component)) {
            groups.push_back({group, group->IgnoresParents() ? -1 : place.group});
            place.group = static_cast<int>(groups.size()) - 1;
        } else if (auto* clip = dynamic_cast<ClipArea*>(component)) {
            clips.push_back({clip, place.clip, {}});
            place.clip = static_cast<int>(clips.size()) - 1;
        }
    }
    for (Component* component : object.Components())
        if (auto* graphic = dynamic_cast<Graphic*>(component); graphic && graphic->IsRunning())
            entries.push_back({graphic, place.order, place.layer, place.group, place.clip});
    for (const SceneObject* child : object.Children())
        Visit(*child, place);
}

void DrawList::UpdateAlphasAndClips()
{
    for (GroupEntry& entry : groups) { // those above come first
        const GroupEntry* above = entry.parent < 0 ? nullptr : &groups[static_cast<size_t>(entry.parent)];
        const Group* group = entry.group.Get();
        entry.alpha = (above ? above->alpha : 1) * (group ? group->Alpha() : 1);
        entry.takesTaps = (!above || above->takesTaps) && (!group || group->TakesTaps());
    }
    for (ClipEntry& entry : clips)
        if (entry.area) {
            Rect own = entry.area->WorldClip();
            entry.world = entry.parent < 0 ? own : own.Intersection(clips[static_cast<size_t>(entry.parent)].world);
        }
}
