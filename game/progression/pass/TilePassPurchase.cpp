// What buying a ticket for the season pass gives, wherever it was bought.

#include "game/data/tables/DTProductID.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/progression/pass/TilePassUtil.h"
#include "game/rewards/RewardManager.h"

namespace {

constexpr int Coins = 1000, HeadStart = 100;

void Give(ProductNameType product, bool isSuper, int coins)
{
    TilePassModel& pass = TilePassModel::Instance();
    TilePassUtil::RecordTilePassPurchase(DTProductID::Get().GetProductID(product));
    pass.SetIsVIP(true);
    if (isSuper) {
        pass.SetIsSuperVIP(true);
        pass.SetTotalTargetNum(pass.TotalTargetNum() + HeadStart);
    }
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, coins);
}

REGISTER(PurchaseComponent::Grants, 0, VIP_Pass, [] { Give(ProductNameType::VIP_Pass, false, Coins); })
REGISTER(PurchaseComponent::Grants, 0, Super_VIP, [] { Give(ProductNameType::Super_VIP, true, Coins); })
REGISTER(PurchaseComponent::Grants, 0, Super_VIP_Discount, [] { Give(ProductNameType::Super_VIP_Discount, true, 0); })

// On the last evening a ticket opens the whole golden side, as far as the player has come or not.
REGISTER(PurchaseComponent::Extras, 0, TilePassLastChance, [](const std::string& season) {
    TilePassUtil::RecordLastChancePurchase();
    RewardManager::Instance().AddNeedGetReward(
        TilePassModel::Instance().TakeWholeVIPTrack(Cells::ToInt(season).value_or(0)));
})

} // namespace
