#pragma once

#include "game/ui/widgets/ItemSlot.h"

// A thing that brings another with it.
class AttachItemSlot : public ItemSlot {
public:
    Ref<SceneObject> attachObject;

    FIELDS(AttachItemSlot, ItemSlot, attachObject)
};
