/*
 * Lets the prizes spring from the chest's mouth at short intervals, once the lid has had time to
 * open, and places them higher than the usual layout does.
 */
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
    return RewardArea::GetRewardLocalPosition(PlaceOf(index)) + Vec3(0, deltaY);
}

// Seven stand round one of them. A tile skin deserves that place.
int ChestRewardArea::PlaceOf(int index) const
{
    constexpr int Round = 7, Middle = 3;
    // A swap, so no place is taken twice: with the skin at 5, it goes to 3, the prize at 3 goes to
    // 5 and the rest stay. The first skin found wins.
    for (int skin = 0; RewardCount() == Round && skin < Round; ++skin)
        if (Reward(skin).RewardType().Type() == TotalItemType::Item_TileID)
            return index == skin ? Middle : index == Middle ? skin : index;
    return index;
}
