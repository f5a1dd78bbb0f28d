/*
 * Flattens the scene tree into graphics in drawing order, along with the groups, clip areas,
 * cameras and watchers found on the way. Current gathers anew when the scene's count of tree
 * changes has moved. Visit walks down with a Place that Enter alters, and entries refer to groups
 * and clips by index. Alphas and clip rectangles are worked out separately by
 * UpdateAlphasAndClips, since they change without the tree.
 */
#include "engine/render/DrawList.h"

#include "engine/core/Log.h"
#include "engine/render/Camera.h"
#include "engine/render/Canvas.h"
#include "engine/render/ClipArea.h"
#include "engine/scene/Scene.h"

#include <algorithm>
#include <unordered_map>

namespace {

enum class Role { None, Canvas, Group, ClipArea, Graphic, Camera };

// Found out once for each class: there are thousands of components, and the tree changes often.
Role RoleOf(Component& component)
{
    static std::unordered_map<const ComponentClass*, Role> known;
    // The class is the key, so the casts run for its first component only and later ones cost one
    // lookup.
    auto [found, isNew] = known.try_emplace(&component.Type(), Role::None);
    if (isNew)
        found->second = dynamic_cast<Canvas*>(&component)     ? Role::Canvas
                        : dynamic_cast<Group*>(&component)    ? Role::Group
                        : dynamic_cast<ClipArea*>(&component) ? Role::ClipArea
                        : dynamic_cast<Graphic*>(&component)  ? Role::Graphic
                        : dynamic_cast<Camera*>(&component)   ? Role::Camera
                                                              : Role::None;
    return found->second;
}

} // namespace

DrawList& DrawList::Current()
{
    static DrawList list;
    if (list.treeChanges != Scene::TreeChanges()) {
        // Stored before gathering, so that a change counted meanwhile leads to another gathering
        // at the next call.
        list.treeChanges = Scene::TreeChanges();
        list.Gather();
    }
    return list;
}

void DrawList::Gather()
{
    entries.clear();
    groups.clear();
    clips.clear();
    cameras.clear();
    watchers.clear();
    // Lasting objects come second, so at equal order they are drawn after those of the root.
    Visit(Scene::Get().Root(), {});
    Visit(Scene::Get().Lasting(), {});
    // The sort must be stable: entries of equal order have to keep the tree order in which Visit
    // added them.
    std::stable_sort(entries.begin(), entries.end(), [](const Entry& a, const Entry& b) { return a.order < b.order; });
    std::stable_sort(cameras.begin(), cameras.end(),
                     [](const Ref<Camera>& a, const Ref<Camera>& b) { return a->Order() < b->Order(); });
    UpdateAlphasAndClips();
}

// What an object's group, canvas and clipping say holds for itself, too.
void DrawList::Visit(const SceneObject& object, Place place)
{
    // Ends the whole branch, so nothing below an inactive object is listed.
    if (!object.IsActiveInTree())
        return;
    // A pass of its own before the graphics, so that a group, canvas or clip area holds for a
    // graphic on the same object even when it comes after it among the components.
    for (Component* component : object.Components())
        if (component->IsRunning())
            Enter(*component, place);
    for (Component* component : object.Components())
        if (component->IsRunning() && RoleOf(*component) == Role::Graphic) {
            auto* graphic = static_cast<Graphic*>(component);
            entries.push_back(
                {graphic, place.order, place.layer, place.group, graphic->IgnoresClipping() ? -1 : place.clip});
        }
    // The place is passed by value: what one child changes reaches its own branch but not its
    // siblings.
    for (const SceneObject* child : object.Children())
        Visit(*child, place);
}

void DrawList::Enter(Component& component, Place& place)
{
    if (component.Type().Has(Hook::WhenSeen))
        watchers.push_back({component, place.clip});
    switch (RoleOf(component)) {
    case Role::Canvas: {
        auto& canvas = static_cast<Canvas&>(component);
        place.layer = canvas.Layer();
        // Below a ground whose order came to 5, a canvas of order 2 gets 7. One that does not
        // override keeps the order from above.
        if (canvas.OverridesOrder())
            place.order = place.ground + canvas.Order();
        // Comes after the order is set, so the canvas's own order still counts from the ground
        // above it.
        if (canvas.IsGround())
            place.ground = place.order;
        break;
    }
    case Role::Group: {
        auto& group = static_cast<Group&>(component);
        // The parent is read before the place moves on to this group, so it has a smaller index
        // than its child.
        groups.push_back({group, group.IgnoresParents() ? -1 : place.group});
        place.group = static_cast<int>(groups.size()) - 1;
        break;
    }
    case Role::ClipArea:
        clips.push_back({static_cast<ClipArea&>(component), place.clip, {}});
        place.clip = static_cast<int>(clips.size()) - 1;
        break;
    case Role::Camera:
        cameras.push_back(static_cast<Camera&>(component));
        break;
    case Role::Graphic:
    case Role::None:
        break;
    }
}

void DrawList::UpdateAlphasAndClips()
{
    for (GroupEntry& entry : groups) { // those above come first
        const GroupEntry* above = entry.parent < 0 ? nullptr : &groups[static_cast<size_t>(entry.parent)];
        const Group* group = entry.group.Get();
        // Alphas multiply down the tree: 0.5 below 0.5 gives 0.25. A group that is gone counts as
        // 1 and blocks no taps.
        entry.alpha = (above ? above->alpha : 1) * (group ? group->Alpha() : 1);
        entry.takesTaps = (!above || above->takesTaps) && (!group || group->TakesTaps());
    }
    for (ClipEntry& entry : clips)
        if (entry.area) {
            // The parent's rectangle was renewed earlier in this loop. An area that is gone keeps
            // its last rectangle.
            Rect own = entry.area->WorldClip();
            entry.world = entry.parent < 0 ? own : own.Intersection(clips[static_cast<size_t>(entry.parent)].world);
        }
}

void DrawList::TellWhoIsSeen()
{
    if (watchers.empty())
        return;
    UpdateAlphasAndClips();
    const Rect view = Camera::Main().View();
    for (size_t i = 0; i < watchers.size(); ++i) { // whoever hears of it may change the tree
        // A listener that calls Current may have the vectors filled anew, so the size and the
        // entry are read again by index each round; an iterator could dangle.
        Component* component = watchers[i].component.Get();
        if (!component || !component->IsRunning())
            continue;
        const int clip = watchers[i].clip;
        const Rect bounds = component->WorldBounds();
        const bool isSeen =
            bounds.Overlaps(view) && (clip < 0 || bounds.Overlaps(clips[static_cast<size_t>(clip)].world));
        // The new state is stored before the call, so each change is told once even if the
        // listener fails.
        if (std::exchange(component->isSeen, isSeen) != isSeen)
            Guarded(component->Path(), [&] { component->WhenSeen(isSeen); });
    }
}
