#pragma once

#include "engine/core/Current.h"
#include "engine/scene/RoutineRunner.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <string_view>
#include <vector>

// The tree of all objects, and the order in which a frame calls their hooks:
// first updates, updates, routines, late updates; then layout and drawing; then routines that wait for the end of the
// frame, and the objects destroyed meanwhile go.
class Scene : public Current<Scene> {
public:
    Scene();
    ~Scene();

    SceneObject& Root() { return *root; }       // of what Clear destroys
    SceneObject& Lasting() { return *lasting; } // of what survives it
    void Clear();
    SceneObject* Find(std::string_view name); // the first active object of that name

    void Update(); // up to the late updates
    void EndFrame();

    // From now on only this object and what lies below it have frames; all else stands still, as it is. Null: it goes
    // on.
    void StopAllBut(SceneObject* object) { inFront = object; }

    // Counts whatever may change the picture; a frame that did not move it need not be drawn again.
    static unsigned Changes() { return changes; }
    static void NoteChange() { ++changes; }

    // Counts what changes the order of drawing: objects, their places in the tree, their activity.
    static unsigned TreeChanges() { return treeChanges; }
    static void NoteTreeChange()
    {
        ++treeChanges;
        ++changes;
    }

    RoutineRunner routines;

private:
    friend class SceneObject;
    friend class Component;
    friend class Placed;

    // Components that want a call each frame, and know their place here. Those that stop wanting it leave a gap until
    // the next walk is over.
    class CallList {
    public:
        explicit CallList(size_t Component::*place) : place(place) {}
        void Add(Component& component);
        void Remove(Component& component);
        template <class Call> void ForEach(Call call);

    private:
        void CloseGaps();

        size_t Component::*place;
        std::vector<Component*> components;
        bool hasGaps = false;
    };

    void Begin(Component& component); // was enabled
    void End(Component& component);   // was disabled
    void StartPending();
    bool StandsStill(const Component& component) const;
    void Bury(SceneObject* object) { buried.push_back(object); }
    void FreeBuried();

    SceneObject* root;
    SceneObject* lasting;
    CallList eachFrame{&Component::placeEachFrame};
    CallList lateInFrame{&Component::placeLateInFrame};
    std::vector<Ref<Component>> pending; // enabled, not yet started
    Ref<SceneObject> inFront;            // of everything else, which stands still
    std::vector<SceneObject*> buried;
    static inline unsigned changes = 1;
    static inline unsigned treeChanges = 1;
};
