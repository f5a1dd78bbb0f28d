/*
 * Sells two packs of hammers and notes the hammers bought in the town's model. What is in a pack
 * comes from the shop table, both for the slots shown and for the count noted. Noting hangs on the
 * store's delivery and not on the window, so it works with the window closed; Bought only clears
 * the way for the rewards.
 */
#include "game/data/tables/DTShopPackageData.h"
#include "game/events/seasonal/town/ChristmasSmallTownModel.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/meta/shop/packs/CommonBuyButton.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ItemSlot.h"

#include <array>

// Two boxes of hammers, and coins with them.
class ChristmasSmallTownHammerPackMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void Bought();

    // Both lists go by the same index as Products: small first, then big. With fewer than two
    // entries, at() throws.
    std::vector<Ref<SceneObject>> Packs;
    std::vector<Ref<CommonBuyButton>> BuyButtons; // below them

    FIELDS(ChristmasSmallTownHammerPackMenu, PopupMenuForm, Packs, BuyButtons)
};
FORM(ChristmasSmallTownHammerPackMenu)

namespace {

std::vector<ItemData> InPack(ProductNameType product)
{
    // A product that the table does not know gives an empty list: no slots are filled and nothing
    // is noted.
    const ShopPackageData* pack = DTShopPackageData::Get().GetShopPackageData(product);
    return pack ? pack->GetItemDatas() : std::vector<ItemData>();
}

// The store may deliver it when the snow has melted.
template <ProductNameType Product> void NoteBought(const PurchaseExtra&)
{
    // Coins and other items in the pack are passed over here, as the town counts only its hammers.
    for (const ItemData& item : InPack(Product))
        if (item.type == TotalItemData::ChristmasHammer)
            ChristmasSmallTownModel::Now().NoteBought(item.num);
}
REGISTER(PurchaseParts::Grants, 0, XmasHammer_Package_Small, NoteBought<ProductNameType::XmasHammer_Package_Small>)
REGISTER(PurchaseParts::Grants, 0, XmasHammer_Package_Big, NoteBought<ProductNameType::XmasHammer_Package_Big>)

} // namespace

void ChristmasSmallTownHammerPackMenu::OnInit(const Value& userData)
{
    using enum ProductNameType;
    constexpr std::array Products{XmasHammer_Package_Small, XmasHammer_Package_Big};
    // Each entry is the old price shown beside the product at the same place above.
    constexpr std::array OldPrices{XmasHammer_Package_Small_line, XmasHammer_Package_Big_line};
    for (size_t i = 0; i < Products.size(); ++i) {
        FillList(*Packs.at(i)->FindBelow("Items"), InPack(Products.at(i)),
                 [](ItemSlot& slot, const ItemData& item) { slot.OnInit(item.type, item.num); });
        BuyButtons.at(i)->Init(Products.at(i), WhileAlive(this, [this] { Bought(); }));
        BuyButtons.at(i)->ShowOldPrice(OldPrices.at(i));
    }
}

void ChristmasSmallTownHammerPackMenu::Bought()
{
    GameManager::UI().HideUIForm(this);
    // No list is passed: the panel shows the rewards already waiting.
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel);
}
