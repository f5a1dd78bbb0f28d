#pragma once

#include "engine/scene/SceneObject.h"
#include "game/data/items/ItemData.h"

#include <vector>

// What waits at the end of a climb, for all to see from the first day on.
class ClimbBeanstalkGrandReward : public Component {
public:
    void Show(const std::vector<ItemData>& rewards);

private:
    Ref<SceneObject> Rewards;

    FIELDS(ClimbBeanstalkGrandReward, Component, Rewards)
};
