#pragma once

#include "game/ui/widgets/ItemSlot.h"

// A place of a package that always holds the same kind of thing. It sleeps in packages without it.
class ShopPackageItemSlot : public ItemSlot {
public:
    using ItemSlot::OnInit;
    void OnInit(const TotalItemData& type, int num) override;
    void OnReset() override;

private:
    TotalItemType itemType = TotalItemType::None;

    FIELDS(ShopPackageItemSlot, ItemSlot, itemType)
};
