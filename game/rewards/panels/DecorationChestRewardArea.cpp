#include "game/rewards/panels/DecorationChestRewardArea.h"

COMPONENT(DecorationChestRewardArea)

Vec3 DecorationChestRewardArea::GetRewardLocalPosition(int index) const
{
    const int known = areaParent ? static_cast<int>(areaParent->Children().size()) : 0;
    return RewardCount() > known ? ChestRewardArea::GetRewardLocalPosition(index)
                                 : areaParent->Child(RewardCount() - 1).Child(index).LocalPosition();
}
