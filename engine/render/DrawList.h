#pragma once

#include "engine/render/Graphic.h"
#include "engine/render/Group.h"

#include <vector>

class Camera;
class ClipArea;

// Every visible graphic of the scene in drawing order, with what the objects above it decide: alpha, clipping, layer.
// Gathered again only when the tree changed.
class DrawList {
public:
    struct Entry {
        Ref<Graphic> graphic;
        int order = 0; // of its canvas
        int layer = 0;
        int group = -1; // the nearest in groups
        int clip = -1;  // the nearest in clips
    };
    struct GroupEntry {
        Ref<Group> group;
        int parent = -1;
        float alpha = 1; // with those above it
        bool takesTaps = true;
    };
    struct ClipEntry {
        Ref<ClipArea> area;
        int parent = -1;
        Rect world; // within those above it
    };

    static DrawList& Current(); // as the scene is now
    const std::vector<Entry>& Entries() const { return entries; }
    const std::vector<Ref<Camera>>& Cameras() const { return cameras; } // running ones in their order
    float AlphaOf(const Entry& entry) const
    {
        return entry.group < 0 ? 1 : groups[static_cast<size_t>(entry.group)].alpha;
    }
    bool TakesTaps(const Entry& entry) const
    {
        return entry.group < 0 || groups[static_cast<size_t>(entry.group)].takesTaps;
    }
    const Rect* ClipOf(const Entry& entry) const
    {
        return entry.clip < 0 ? nullptr : &clips[static_cast<size_t>(entry.clip)].world;
    }
    void UpdateAlphasAndClips(); // every frame: these change without the tree
    void TellWhoIsSeen();        // calls WhenSeen where it changed

private:
    struct Place {
        int order = 0;
        int ground = 0; // what orders count from
        int layer = 0;
        int group = -1;
        int clip = -1;
    };
    struct Watcher {
        Ref<Component> component;
        int clip;
    };

    void Gather();
    void Visit(const SceneObject& object, Place place);
    void Enter(Component& component, Place& place);

    std::vector<Entry> entries;
    std::vector<GroupEntry> groups;
    std::vector<ClipEntry> clips;
    std::vector<Ref<Camera>> cameras;
    std::vector<Watcher> watchers; // who wants to know whether they are seen
    unsigned treeChanges = 0;
};
