#include "game/data/tables/DTProductID.h"
#include "game/framework/Analytics.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/rewards/RewardManager.h"

// What buying the season pass gives, wherever it was bought.
namespace {

constexpr int Coins = 1000, HeadStart = 100;

void Give(ProductNameType product, bool isSuper, int coins)
{
    TilePassModel& pass = TilePassModel::Instance();
    Analytics::Record("TilePass_Purchase", {{"TaskNum", pass.CurrentIndex()},
                                            {"PurchaseID", DTProductID::Get().GetProductID(product)},
                                            {"PeriodsID", pass.GetCurrentPeriodsId()}});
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

} // namespace
