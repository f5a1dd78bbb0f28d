#pragma once

#include "engine/motion/Particles.h"
#include "game/ui/widgets/ItemSlot.h"

// A thing by itself, which may sparkle.
class NormalItemSlot : public ItemSlot {
public:
    Ref<Particles> effect;

    FIELDS(NormalItemSlot, ItemSlot, effect)
};
