#pragma once

#include "game/ui/widgets/ItemSlot.h"

// A part of what a full page pays: pale, and with a tick, once it was given.
class MergeInfoRewardItemSlot : public ItemSlot {
public:
    void ShowTaken(bool isTaken);

private:
    Ref<SceneObject> tick;

    FIELDS(MergeInfoRewardItemSlot, ItemSlot, tick)
};
