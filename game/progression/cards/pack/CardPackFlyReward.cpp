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

ANSWER(TaskFlyReward::OpenCardPack, [](int level, std::optional<Vec3> place, Action done) {
    GetCardPackPanel::Open({.level = level, .place = place, .whenOver = std::move(done)});
})

Routine CardPackFlyReward::ShowGetRewardAnim(TotalItemData type, Vec3)
{
    body->SetActive(false); // the pack on the next screen takes its place
    co_await TaskFlyReward::OpenCardPacks(type, rewardNum, WorldPosition());
    body->SetActive(true);
}
