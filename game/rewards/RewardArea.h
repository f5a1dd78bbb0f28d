#pragma once

#include "engine/scene/SceneObject.h"
#include "game/data/items/ItemData.h"
#include "game/rewards/RewardShow.h"
#include "game/rewards/flying/FlyReward.h"

#include <string>
#include <vector>

// Where prizes stand on a stage: they come up one after another, and fly from here to those who receive them. There is
// one for all stages; a stage may bring its own. Led by the reward manager and its panels.
class RewardArea : public Component {
public:
    void OnInit(const std::vector<ItemData>& rewards, const RewardShow& show);
    virtual Routine OnShow(); // ends when all are there
    void ShowAtOnce();
    virtual void ReserveBarCoin();       // counters do not show coins before they land
    virtual Routine ShowGetRewardAnim(); // ends when all have arrived
    void OnReset();

    void DoubleNumberText(); // there is twice as much of everything
    int RewardCount() const { return static_cast<int>(rewardFlyObjects.size()); }

protected:
    virtual Vec3 GetRewardLocalPosition(int index) const;
    Vec3 InPrizes(Vec3 place) const; // a place in here, for those that stand among the prizes
    FlyReward& Reward(int index) const { return *rewardFlyObjects[static_cast<size_t>(index)].reward; }

private:
    struct Prize {
        Ref<FlyReward> reward;
        std::string pool; // empty: it belongs to somebody else
    };
    void AddReward(const ItemData& item, int typeCount);
    void Arrange();
    Routine FlyThoseAlone();
    static Routine PresentPicture(Ref<FlyReward> reward);

    std::vector<Prize> rewardFlyObjects;
    std::function<Vec3(int)> rewardWorldPosition;

    FIELDS(RewardArea, Component)
};
