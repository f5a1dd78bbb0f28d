#include "game/progression/cards/pack/CardPackFlyReward.h"

#include "game/progression/cards/pack/GetCardPackPanel.h"
#include "game/rewards/flying/TaskFlyReward.h"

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
