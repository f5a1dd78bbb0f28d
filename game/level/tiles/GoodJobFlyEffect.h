#pragma once

#include "engine/core/Delegate.h"
#include "engine/text/Text.h"

// Says over a tile how much gold it gave, and rises as it fades: where there is no counter for gold to fly to.
class GoodJobFlyEffect : public Component {
public:
    void OnShow(Vec3 worldStartPos, Action onComplete, int count);

private:
    float rest = 0; // seconds before it rises
    Ref<SceneObject> ItemPrefab;
    Ref<Text> countText;

    FIELDS(GoodJobFlyEffect, Component, rest, ItemPrefab, countText)
};
