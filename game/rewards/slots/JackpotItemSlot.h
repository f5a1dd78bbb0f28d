/*
 * Adds two layout references to the item slot, and no behaviour.
 */
#pragma once

#include "game/ui/widgets/ItemSlot.h"

// The big prize.
class JackpotItemSlot : public ItemSlot {
public:
    Ref<SceneObject> jackpot;
    Ref<Text> jackpotText;

    FIELDS(JackpotItemSlot, ItemSlot, jackpot, jackpotText)
};
