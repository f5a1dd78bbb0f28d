#include "game/rewards/panels/ChestRewardArea.h"

// The same, with places that were drawn for each number of prizes: the first child of areaParent for one, the next for
// two, and so on. More than it knows stand in rows.
class DecorationChestRewardArea : public ChestRewardArea {
protected:
    Vec3 GetRewardLocalPosition(int index) const override;

private:
    OptionalRef<SceneObject> areaParent;

    FIELDS(DecorationChestRewardArea, ChestRewardArea, areaParent)
};
COMPONENT(DecorationChestRewardArea)

Vec3 DecorationChestRewardArea::GetRewardLocalPosition(int index) const
{
    const int known = areaParent ? static_cast<int>(areaParent->Children().size()) : 0;
    return RewardCount() > known ? ChestRewardArea::GetRewardLocalPosition(index)
                                 : areaParent->Child(RewardCount() - 1).Child(index).LocalPosition();
}
