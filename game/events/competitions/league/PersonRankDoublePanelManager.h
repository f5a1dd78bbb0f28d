#pragma once

#include "engine/scene/SceneObject.h"

#include <vector>

// How many medals a win brings, step by step. The step of the next win shines.
class PersonRankDoublePanelManager : public Component {
public:
    void SetCurrentMult(int step);
    Vec3 GetCurrentMultObjPosition(int step) const
    {
        return NormalMultObjects.at(static_cast<size_t>(step))->WorldPosition();
    }
    Routine PlayGoToFirstAnim(); // all that was won in a row is lost

private:
    std::vector<Ref<SceneObject>> NormalMultObjects;
    int current = 0;

    FIELDS(PersonRankDoublePanelManager, Component, NormalMultObjects)
};
