/*
 * Finds the nearest level from the given one on that brings a scene, a basket or both, and
 * measures the way to it. WinPay pays by this result and WinProgress draws it, so a change here
 * alters both.
 */
#include "game/level/won/WinMilestone.h"

#include "game/data/overrides/WinpanelChestIncreaseRewardsRvDebugOverride.h"
#include "game/data/tables/DTBGID.h"
#include "game/data/tables/DTLevelReward.h"
#include "game/framework/RemoteConfig.h"

#include <algorithm>

namespace {

int OnlySceneIn(const LevelRewardData& basket)
{
    const std::vector<ItemData> gifts = basket.GetRewardDatas();
    return gifts.size() == 1 && gifts.front().type.Type() == TotalItemType::Item_BgID ? gifts.front().type.RefID : 0;
}

} // namespace

bool WinMilestone::UseLevelRewardProgressChest()
{
    return WinpanelChestIncreaseRewardsRvDebugOverride::IsLocalForceOn() ||
           RemoteConfig::Bool("Winpanel_Chest_IncreaseRewards_RV", false);
}

int WinMilestone::Done(int level) const
{
    return std::clamp(level - From, 0, Length());
}

std::optional<WinMilestone> WinMilestone::Next(int level)
{
    const DTBGID& scenes = DTBGID::Get();
    // Asked from one level lower, so that a surprise at this very level is found, too.
    const auto scene = scenes.GetLevelBGData(level - 1);
    const bool hasBaskets = UseLevelRewardProgressChest();
    const LevelRewardData* basket = hasBaskets ? DTLevelReward::Get().GetNextUnlockLevelReward(level - 1) : nullptr;
    if (!scene && !basket)
        return {};

    WinMilestone next;
    next.Level = !basket  ? scene->nextUnLockLevel
                 : !scene ? basket->RewardGetLevel
                          : std::min(scene->nextUnLockLevel, basket->RewardGetLevel);
    if (scene && scene->nextUnLockLevel == next.Level)
        next.BGID = scene->unlockBGID;
    if (basket && basket->RewardGetLevel == next.Level)
        next.Basket = basket;
    // A basket that holds one scene and nothing else becomes a plain scene: the BGID is set and
    // the basket dropped, so it is neither shown nor paid as a basket.
    if (const int only = next.Basket && !next.BGID ? OnlySceneIn(*next.Basket) : 0) {
        next.BGID = only;
        next.Basket = nullptr;
    }
    // The way begins at the later of the two surprises before it. With a scene at 20, a basket at
    // 25 and the next at 30, From is 25 and the length 5; somebody at level 27 has done 2.
    next.From = std::max(1, scenes.GetMaxBGUnlockLevelBefore(next.Level));
    if (hasBaskets)
        next.From = std::max(next.From, DTLevelReward::Get().GetMaxRewardLevelBefore(next.Level));
    return next;
}
