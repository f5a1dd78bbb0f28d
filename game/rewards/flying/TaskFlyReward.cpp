/*
 * Shows what a task brings and picks its way out by type: card packs vanish and are opened one by
 * one, coins vanish and hand over to the swarm, and everything else dives. Init sets the picture
 * and the amount, and the swarm gets each new amount along with the text. ReserveBarCoin belongs
 * before the flight, so that the counter holds the coins back until they land.
 */
#include "game/rewards/flying/TaskFlyReward.h"

#include "engine/scene/Callback.h"
#include "game/data/models/ItemModel.h"
#include "game/data/tables/CardRewards.h"
#include "game/framework/AnviloExtension.h"
#include "game/framework/AnviloUtility.h"

COMPONENT(TaskFlyReward)

namespace {

constexpr float BodyScale = 0.7f;

} // namespace

void TaskFlyReward::Init(const std::vector<ItemData>& items)
{
    // Nothing to show: the former prizes stay as they are.
    if (items.empty())
        return;
    swarm->OnReset();
    // Stored before IsChest() is asked below, since that counts them.
    rewards = items;
    const ItemData& first = items.front();
    // Only the first prize gives type and amount, even for a chest. This also refreshes the text
    // and the swarm through RefreshAmountText.
    OnInit(first.type, first.num, 1);
    rewardImage->SetSprite(IsChest() ? "Chest3" : AnviloUtility::GetRewardSpriteKey(first.type, first.num));
    for (Placed* part :
         {static_cast<Placed*>(&*bannerFront), static_cast<Placed*>(&*bannerBack), static_cast<Placed*>(&*numText)})
        part->SetActive(!IsChest());
}

void TaskFlyReward::RefreshAmountText()
{
    AnviloExtension::SetItemText(*numText, rewardNum, rewardType);
    swarm->SetAmount(rewardNum);
}

void TaskFlyReward::ShowRewardShowEffect(bool isShown)
{
    if (rewardShowEffect)
        rewardShowEffect->SetActive(isShown);
}

void TaskFlyReward::OnShow()
{
    // Vanish leaves the body at scale 0 and switched off.
    rewardBody->SetScale(BodyScale);
    rewardBody->SetActive(true);
    SetActive(true);
}

void TaskFlyReward::ReserveBarCoin()
{
    if (rewardType == TotalItemData::Coin)
        swarm->Reserve(rewardNum);
}

bool TaskFlyReward::FliesAlone() const
{
    return IsCardPack(rewardType);
}

Routine TaskFlyReward::ShowGetRewardAnim(TotalItemData type, Vec3 targetPos)
{
    ShowRewardBgEffect(false);
    if (FliesAlone()) {
        // The body has to be out of sight before a pack opens over the screen.
        co_await Vanish();
        co_await OpenCardPacks(rewardType, rewardNum);
    } else if (type == TotalItemData::Coin) {
        co_await Vanish();
        co_await swarm->Fly(rewardNum, targetPos);
    } else {
        co_await DiveTo(type, targetPos, {.endScale = 0.6f});
        // The dive has shrunk the whole object to 0.6. It is hidden by now, so the jump back to
        // full size is not seen.
        SetScale(1);
    }
}

Routine TaskFlyReward::Vanish()
{
    co_await rewardBody->ScaleTo(BodyScale * 1.1f, 0.15f);
    co_await rewardBody->ScaleTo(0, 0.2f);
    rewardBody->SetActive(false);
}

// Those that have gone with another garden meanwhile stay closed.
Routine TaskFlyReward::OpenCardPacks(TotalItemData type, int num, Ref<SceneObject> seenBefore)
{
    // Counts from CardPack1: that type gives level 1, the next value level 2.
    const int level = type.TotalItemTypeInt - static_cast<int>(TotalItemType::CardPack1) + 1;
    // Asked again before each pack, as the stock may change while one is open.
    for (int i = 0; i < num && ItemModel::Instance().CheckNum(type.Type()); ++i) {
        // A new one for each pack; the loop goes on when whoever opens the pack has called it.
        const Callback opened;
        OpenCardPack(level, seenBefore, opened);
        co_await opened;
    }
}

void TaskFlyReward::OnReset()
{
    ShowRewardShowEffect(false);
    swarm->OnReset();
    FlyReward::OnReset();
}
