#pragma once

#include "engine/core/Current.h"
#include "engine/scene/SceneObject.h"

#include <string_view>

// The tree of all objects, and the order in which a frame calls their hooks:
// first updates, updates, routines, late updates; then layout and drawing; then routines that wait for the end of the
// frame, and the objects destroyed meanwhile go.
class Scene : public Current<Scene> {
public:
    Scene();
    ~Scene();

    SceneObject& Root();                      // of what LoadScene clears
    SceneObject& Lasting();                   // of what survives
    void Clear();                             // destroys everything below Root
    SceneObject* Find(std::string_view name); // the first active object of that name

    void Update(); // up to the late updates
    void EndFrame();

    // Counts whatever may change the picture; a frame that did not move it need not be drawn again.
    static unsigned Changes() { return changes; }
    static void NoteChange() { ++changes; }

private:
    friend class SceneObject;
    friend class Component;
    friend class Placed;
    struct Lists;
    std::unique_ptr<Lists> lists;
    static inline unsigned changes = 1;
};
