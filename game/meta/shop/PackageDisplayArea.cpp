/*
 * Spreads a list of items over a fixed row of slots by index, and finds or restyles those slots
 * afterwards.
 */
#include "game/meta/shop/PackageDisplayArea.h"

#include "engine/scene/SceneObject.h"

COMPONENT(PackageDisplayArea)

void PackageDisplayArea::OnInit(const std::vector<ItemData>& itemDatas)
{
    // It runs over the slots, not the items: with 5 slots, 3 items leave the last two hidden and
    // reset, and of 7 items the last two are not shown.
    for (size_t i = 0; i < itemSlots.size(); ++i) {
        itemSlots[i]->SetActive(i < itemDatas.size());
        if (i < itemDatas.size())
            itemSlots[i]->OnInit(itemDatas[i].type, itemDatas[i].num);
        else
            itemSlots[i]->OnReset();
    }
}

ItemSlot* PackageDisplayArea::GetItemSlot(const TotalItemData& type) const
{
    for (const Ref<ItemSlot>& slot : itemSlots)
        if (slot->ItemType() == type)
            return slot.Get();
    return nullptr;
}

void PackageDisplayArea::SetFontPresetMaterial(MaterialPresetName preset)
{
    for (const Ref<ItemSlot>& slot : itemSlots)
        for (Text* label : slot->GetAllBelow<Text>(true))
            label->SetPreset(ToText(preset));
}

void PackageDisplayArea::OnReset()
{
    for (const Ref<ItemSlot>& slot : itemSlots)
        slot->OnReset();
}
