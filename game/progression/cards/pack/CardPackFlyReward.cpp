#include "game/progression/cards/pack/GetCardPackPanel.h"
#include "game/rewards/flying/DefaultFlyReward.h"
#include "game/rewards/flying/TaskFlyReward.h"

// Packs of cards that were won. They have the screen for themselves, and open one after the other.
class CardPackFlyReward : public DefaultFlyReward {
public:
    bool FliesAlone() const override { return true; }
    Routine ShowGetRewardAnim(TotalItemData type, Vec3 targetPos) override;

private:
    FIELDS(CardPackFlyReward, DefaultFlyReward)
};
COMPONENT(CardPackFlyReward)

ANSWER(TaskFlyReward::OpenCardPack, [](int level, Ref<SceneObject> seenBefore, Action done) {
    GetCardPackPanel::Open({.level = level, .seenBefore = seenBefore, .whenOver = std::move(done)});
})

Routine CardPackFlyReward::ShowGetRewardAnim(TotalItemData type, Vec3)
{
    return TaskFlyReward::OpenCardPacks(type, rewardNum, body);
}
