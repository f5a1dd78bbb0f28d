/*
 * Gives the player what a won level is worth, with no display of its own. Pay adds coins and stars
 * for the won level, then PayMilestone adds the surprise if the next level is where it waits.
 * Items go through the RewardManager, scenes through the player's data.
 */
#include "game/level/won/WinPay.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/tables/DTBGID.h"
#include "game/data/tables/DTLevelID.h"
#include "game/data/tables/DTLevelReward.h"
#include "game/data/tables/DTLevelTypeID.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/won/WinMilestone.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/rewards/RewardManager.h"

LEVEL_PART(90, WinPay)

void WinPay::OnWin()
{
    // NowLevel is taken for the level just won, so this has to run before WinBooking moves the
    // player on; later it would pay for the wrong level.
    if (!Data().IsCalendarChallenge)
        ReceivedItemsModel::Instance().LeaveOut([] { Pay(GameManager::PlayerData().NowLevel()); });
}

int WinPay::StarsOf(int level)
{
    // Difficulties 0, 1 and 2 give 1, 2 and 3 stars.
    return DTLevelUtil::GetLevelHard(GameManager::PlayerData().RealLevel(level)) + 1;
}

void WinPay::Pay(int level)
{
    const int type = DTLevelID::Get().GetLevelModelType(GameManager::PlayerData().RealLevel(level));
    RewardManager& rewards = RewardManager::Instance();
    // A level type without a row in the table brings no coins, but the stars are still given.
    if (const LevelType* pay = DTLevelTypeID::Get().GetLevelTypeData(type))
        rewards.AddNeedGetReward(TotalItemData::Coin, CoinsFor(pay->CoinNum, LevelFirstWinUtil::IsFirstWin(level)));
    rewards.AddNeedGetReward(TotalItemData::Star, StarsOf(level));
    PayMilestone(level + 1);
}

void WinPay::PayMilestone(int newLevel)
{
    const std::optional<WinMilestone> milestone = WinMilestone::Next(newLevel);
    // Next may answer with a surprise further on. After a win in level 29 the new level is 30: a
    // milestone at 30 is paid, one at 35 waits.
    if (!milestone || milestone->Level != newLevel)
        return;
    if (milestone->BGID) {
        GameManager::PlayerData().RecordUnlockBG(newLevel);
        if (DTBGID::Get().IsNeedBuyBG(milestone->BGID)) // no level brings it by itself
            GameManager::PlayerData().BuyBGID(milestone->BGID);
        else
            GameManager::Objective().ChangeObjectiveProgress(ObjectiveType::Unlock_Scenes, 1);
    }
    if (!milestone->Basket)
        return;
    // Two lists in the same order, joined by commas: 50 of item 1 and 2 of item 5 give "1,5" and
    // "50,2".
    std::string ids, nums;
    for (const ItemData& item : milestone->Basket->GetRewardDatas()) {
        RewardManager::Instance().AddNeedGetReward(item.type, item.num);
        ids += (ids.empty() ? "" : ",") + std::to_string(item.type.TotalItemTypeInt);
        nums += (nums.empty() ? "" : ",") + std::to_string(item.num);
    }
    Analytics::Record("Level_Complete_Progress_Rewards_Get",
                      {{"LevelID", newLevel}, {"RewardsID", ids}, {"RewardsNum", nums}});
}
