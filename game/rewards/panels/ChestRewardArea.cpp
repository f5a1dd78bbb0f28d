#include "game/rewards/panels/ChestRewardArea.h"

COMPONENT(ChestRewardArea)

Routine ChestRewardArea::OnShow()
{
    constexpr float Apart = 0.05f, UntilAllAreThere = 0.6f;
    constexpr float Mouth = 0.1f; // in the world
    co_await Seconds(delayTime);
    for (int i = 0; i < RewardCount(); ++i)
        Reward(i).SpringFrom(startPos->WorldPosition() + Vec3(0, Mouth), Apart * static_cast<float>(i));
    co_await Seconds(UntilAllAreThere);
}

Vec3 ChestRewardArea::GetRewardLocalPosition(int index) const
{
    return RewardArea::GetRewardLocalPosition(index) + Vec3(0, deltaY);
}
