#pragma once

#include "engine/motion/Particles.h"
#include "game/ui/widgets/ItemSlot.h"

// A booster that may shine, and leave a trail where it flies.
class BoostItemSlot : public ItemSlot {
public:
    using ItemSlot::OnInit;
    void OnInit(const TotalItemData& type, int num) override
    {
        bgEffect->SetActive(false);
        trailEffect->SetActive(false);
        ItemSlot::OnInit(type, num);
    }

    Ref<Particles> bgEffect;
    Ref<Particles> trailEffect;

    FIELDS(BoostItemSlot, ItemSlot, bgEffect, trailEffect)
};
