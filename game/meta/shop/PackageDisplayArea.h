#pragma once

#include "game/data/items/ItemData.h"
#include "game/framework/language/MaterialPresetName.h"
#include "game/ui/widgets/ItemSlot.h"

// The part of an offer that shows a whole package: its things in the order of the slots, and no slot without one. The
// slots keep their places, and give back their pictures by themselves.
class PackageDisplayArea : public Component, public FormWidget {
public:
    void OnInit(const std::vector<ItemData>& itemDatas);
    ItemSlot* GetItemSlot(const TotalItemData& type) const; // the first that shows it; null: none does
    void SetFontPresetMaterial(MaterialPresetName preset);  // of all letters in the slots
    void OnReset();
    void Rest() override { OnReset(); }

private:
    std::vector<Ref<ItemSlot>> itemSlots;

    FIELDS(PackageDisplayArea, Component, itemSlots)
};
