#include "game/rewards/slots/ShopItemSlot.h"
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
