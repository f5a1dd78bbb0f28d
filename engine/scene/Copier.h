#pragma once

#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

// Copies an object with all below it: places, components and the fields they list. A reference to something inside the
// original becomes one to its counterpart in the copy.
class Copier {
public:
    std::unique_ptr<SceneObject> Copy(const SceneObject& original);

private:
    std::unique_ptr<SceneObject> CopyObject(const SceneObject& original);
    Component& CopyComponent(Component& original, SceneObject& owner);
    void RedirectReferences(Component& copy) const;
    void Redirect(void* reference) const;

    std::unordered_map<uint64_t, ObjectHandle> counterparts;
    std::vector<Component*> copies;
};
