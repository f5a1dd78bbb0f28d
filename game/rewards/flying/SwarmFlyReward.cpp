/*
 * Turns one picture into as many copies as the amount says, scatters them and sends them to the
 * target at short intervals. InitObjNum fills Items, ShowGetRewardAnim flies them, and each
 * landing goes to the subclass through Tell. The copies are only hidden when they land; OnReset
 * destroys them.
 */
#include "game/rewards/flying/SwarmFlyReward.h"

#include "game/framework/Dice.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/IItemFlyReceiver.h"

#include <algorithm>

void SwarmFlyReward::OnInit(const TotalItemData& type, int num, int rewardTypeCount)
{
    // InitObjNum hides both at the end of a flight, so the next showing has to bring them back.
    ImageItem->SetActive(true);
    NumText->SetActive(true);
    FlyReward::OnInit(type, num, rewardTypeCount);
}

void SwarmFlyReward::RefreshAmountText()
{
    NumText->SetText(std::to_string(rewardNum));
}

// One a frame; the number tells how many are still to come.
Routine SwarmFlyReward::InitObjNum(int num)
{
    constexpr int Scatter = 20;
    for (int i = 0; i < num; ++i) {
        SceneObject& copy = ImageItem->Clone(&*ItemRoot);
        Items.push_back(copy);
        const Vec3 place = copy.LocalPosition();
        const auto x = static_cast<float>(Dice().Range(-Scatter, Scatter));
        const auto y = static_cast<float>(Dice().Range(-Scatter, Scatter));
        copy.LocalMoveTo(place + Vec3(x, y), 0.2f).Ease(Ease::InOutSine);
        // For three copies it reads 2, then 1, and is hidden instead of showing 0.
        NumText->SetText(std::to_string(num - 1 - i));
        NumText->SetActive(i + 1 < num);
        co_await NextFrame();
    }
    ImageItem->SetActive(false);
}

Routine SwarmFlyReward::ShowGetRewardAnim(TotalItemData type, Vec3 targetPos)
{
    constexpr float Apart = 0.1f;
    constexpr float Rest = 1.4f;
    ShowRewardBgEffect(false);
    co_await Seconds(0.1f);
    // Has to be finished before the loop below, which flies what is in Items.
    co_await InitObjNum(rewardNum);
    float delay = 0;
    for (const Ref<SceneObject>& item : Items) {
        const bool isLast = item == Items.back();
        item->WorldMoveTo(targetPos, 1).Ease(Ease::InBack).Delay(delay).OnComplete([this, item, type, isLast] {
            item->SetActive(false);
            if (IItemFlyReceiver* receiver = FlyReceivers::GetReceiverByItemType(type))
                Tell(*receiver, type, isLast);
        });
        delay += Apart;
    }
    // The loop has added one gap too many. Three copies start at 0, 0.1 and 0.2, so this waits 0.2
    // + 1.4 seconds; the last lands at 1.2. The max covers an empty swarm, where the delay would
    // be -0.1.
    co_await Seconds(std::max(delay - Apart, 0.0f) + Rest);
}

void SwarmFlyReward::OnReset()
{
    // The list is emptied first, so no destroyed copy stays in it.
    for (const Ref<SceneObject>& item : std::exchange(Items, {}))
        if (item)
            item->Destroy();
    FlyReward::OnReset();
}
