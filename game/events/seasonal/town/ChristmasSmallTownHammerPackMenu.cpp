#include "game/events/seasonal/town/ChristmasSmallTownHammerPackMenu.h"

#include "game/data/tables/DTShopPackageData.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/ItemSlot.h"

#include <array>

FORM(ChristmasSmallTownHammerPackMenu)

void ChristmasSmallTownHammerPackMenu::OnInit(const Value& userData)
{
    using enum ProductNameType;
    constexpr std::array Products{XmasHammer_Package_Small, XmasHammer_Package_Big};
    constexpr std::array OldPrices{XmasHammer_Package_Small_line, XmasHammer_Package_Big_line};
    for (size_t i = 0; i < Products.size(); ++i) {
        const ShopPackageData* package = DTShopPackageData::Get().GetShopPackageData(Products.at(i));
        FillList(*Packs.at(i)->FindBelow("Items"), package ? package->GetItemDatas() : std::vector<ItemData>(),
                 [](ItemSlot& slot, const ItemData& item) { slot.OnInit(item.type, item.num); });
        BuyButtons.at(i)->Init(Products.at(i), WhileAlive(this, [this] { Bought(); }));
        BuyButtons.at(i)->ShowOldPrice(OldPrices.at(i));
    }
}

void ChristmasSmallTownHammerPackMenu::Bought()
{
    GameManager::UI().HideUIForm(this);
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel);
}
