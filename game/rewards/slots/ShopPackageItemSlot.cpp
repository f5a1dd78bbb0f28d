#include "game/rewards/slots/ShopPackageItemSlot.h"

#include "game/rewards/slots/ShopItemSlot.h"

COMPONENT(ShopPackageItemSlot)

void ShopPackageItemSlot::OnInit(const TotalItemData& type, int num)
{
    if (type.Type() != itemType)
        return;
    ItemSlot::OnInit(type, num);
    if (type == TotalItemData::Coin)
        itemNumText->SetText(ShopItemSlot::CoinText(num));
    SetActive(true);
}

void ShopPackageItemSlot::OnReset()
{
    SetActive(false);
    ItemSlot::OnReset();
}
