/*
 * Plays the progress on a ladder as a sequence of routines, changing nothing of what the event has
 * stored. Climb fills the bar stage by stage. If exactly one stage gets full, HandOut shows its
 * reward and BringNext carries the next one to the bar; if there are several, Swap exchanges them
 * in place and one panel shows the sum at the end. The reward widget is shared by all of these and
 * leaves its parent on the way, which is why Rest puts it back.
 */
#include "game/events/common/LadderBar.h"

#include "game/events/common/LadderChestRewardPanel.h"
#include "game/events/common/ShowPrizes.h"
#include "game/framework/sound/SoundExtension.h"

#include <algorithm>

COMPONENT(LadderBar)

namespace {

constexpr float SizeInMiddle = 2.6f;

} // namespace

void LadderBar::Show(const Ladder& ladder, int index, int total)
{
    const RewardTask* stage = ladder.Stage(index);
    SetActive(stage);
    if (!stage)
        return;
    slider->Show(ladder.CountIn(index, total), stage->TargetNum);
    taskReward->Init(stage->Reward);
    taskReward->OnShow();
}

void LadderBar::Rest()
{
    // The routines stop first, or they could go on moving the widget that is put back here.
    StopRoutines();
    slider->OnReset();
    taskReward->OnReset();
    taskReward->SetParent(&*RewardPlace);
    taskReward->SetLocalPosition({});
    taskReward->SetScale(1);
}

// The ladder is taken by value: the routine outlives the call, and the references to stages below
// point into its own copy.
Routine LadderBar::Climb(Ladder ladder, int index, int from, int to)
{
    Show(ladder, index, from);
    // From stage 2 with stage 3 as the last full one, 3 - 2 + 1 = 2 stages are passed; if stage 2
    // is not full yet, it is 0 and the loop is skipped.
    const int reached = ladder.CanReachIndex(to) - index + 1;
    std::vector<ItemData> rewards;
    for (int i = 0; i < reached; ++i, ++index) {
        const RewardTask& stage = *ladder.Stage(index);
        co_await FillTo(stage.TargetNum, stage.TargetNum);
        SoundExtension::PlayAudio("SFX_Goldenpass_ActiveReward");
        if (rewardGetEffect)
            rewardGetEffect->Play();
        for (const ItemData& reward : stage.Reward)
            AddTo(rewards, reward);
        if (reached == 1)
            co_await HandOut();
        // After the last stage nothing follows, and the bar stays full.
        if (const RewardTask* next = ladder.Stage(index + 1)) {
            slider->Show(0, next->TargetNum);
            if (reached == 1)
                co_await BringNext(next->Reward);
            else
                co_await Swap(next->Reward);
        }
    }
    // The index has moved past the full stages by now, so this fills in what is left over for the
    // current one.
    if (const RewardTask* stage = ladder.Stage(index))
        co_await FillTo(ladder.CountIn(index, to), stage->TargetNum);
    if (reached > 1)
        co_await ShowPrizes(RewardPanelType::DefaultRewardPanel, std::move(rewards));
}

Routine LadderBar::FillTo(int count, int whole)
{
    constexpr float Tick = 0.1f;
    // The lower bound of 1 keeps a stage that asks for nothing from dividing by zero.
    const float part = static_cast<float>(count) / static_cast<float>(std::max(1, whole));
    // From 0.2 to 0.4 takes 0.6 seconds; a whole bar would take 3 and is held to 0.7.
    const float seconds = std::clamp((part - slider->Value()) * 3, 0.3f, 0.7f);
    slider->DOValue(static_cast<float>(count), static_cast<float>(whole), seconds, nullptr).Ease(Ease::InCubic);
    // Waits as long as the bar moves, with a sound at each tick. The last wait is cut short: 0.35
    // seconds are three ticks and 0.05.
    for (float left = seconds; left > 0; left -= Tick) {
        SoundExtension::PlayAudio("SFX_Banner_Challenge_Progress");
        co_await Seconds(std::min(left, Tick));
    }
}

Routine LadderBar::Swap(std::vector<ItemData> next)
{
    co_await taskReward->ScaleTo(1.1f, 0.15f);
    co_await taskReward->ScaleTo(0, 0.2f).Ease(Ease::InQuad);
    taskReward->Init(next);
    taskReward->OnShow();
    // The new reward starts from nothing again, in case Init or OnShow has touched the scale.
    taskReward->SetScale(0);
    co_await taskReward->ScaleTo(1.1f, 0.15f);
    co_await taskReward->ScaleTo(1, 0.1f);
}

// --- One stage

Routine LadderBar::HandOut()
{
    constexpr float UntilSeen = 1.4f; // the leap, and a moment to see it
    std::vector<ItemData> rewards = taskReward->Rewards();
    // Without a chest the widget itself leaps to the middle, and is handed to the panel as the
    // object that flies away.
    if (!taskReward->IsChest())
        return ShowPrizes(RewardPanelType::DefaultRewardPanel, std::move(rewards),
                          {.autoGetReward = !waitsForTap,
                           .onStartGetReward = [reward = taskReward] { reward->ScaleTo(1.2f, 0.3f); },
                           .onCreatePanelSuccess = WhileAlive(this, [this] { LeapToMiddle(); }),
                           .autoGetRewardDelayTime = UntilSeen,
                           .rewardFlyObjects = {taskReward}});
    // The chest panel brings a chest of its own, so the widget passes on its place and then hides.
    const Action lend = WhileAlive(this, [this] {
        LadderChestRewardPanel::ComeFrom(taskReward->WorldPosition());
        taskReward->OnHide();
    });
    return ShowPrizes(
        chestPanel, std::move(rewards),
        {.autoGetReward = !waitsForTap, .onCreatePanelSuccess = lend, .autoGetRewardDelayTime = UntilSeen});
}

void LadderBar::LeapToMiddle()
{
    constexpr float Height = 0.4f, Time = 0.6f; // in the world
    // Moves under the parent of the prizes for the leap; BringNext returns it to RewardPlace.
    taskReward->SetParent(&RewardManager::Instance().Prizes());
    taskReward->WorldJumpTo(Vec3(), Height, 1, Time).Ease(Ease::InOutQuad);
    taskReward->ScaleTo(SizeInMiddle, Time).Ease(Ease::InOutQuad).OnComplete([reward = taskReward] {
        reward->Land(0.4f);
    });
}

Routine LadderBar::BringNext(std::vector<ItemData> next)
{
    constexpr float Height = 0.1f, Time = 0.6f;
    taskReward->SetParent(&RewardManager::Instance().Prizes());
    taskReward->SetWorldPosition({});
    taskReward->Init(next);
    taskReward->OnShow();
    taskReward->ShowRewardShowEffect(true);
    taskReward->SetScale(0);
    // Grows a little beyond its size, to 2.73, and settles at 2.6.
    co_await taskReward->ScaleTo(SizeInMiddle * 1.05f, 0.2f);
    co_await taskReward->ScaleTo(SizeInMiddle, 0.15f);
    co_await Seconds(0.4f);
    taskReward->ShowRewardShowEffect(false);
    // Back under its holder before the jump, whose goal is the holder's origin, the same place
    // that Rest sets.
    taskReward->SetParent(&*RewardPlace);
    taskReward->ScaleTo(1, Time).Ease(Ease::InOutQuad);
    co_await taskReward->JumpTo({}, Height, 1, Time).Ease(Ease::InOutQuad);
    taskReward->Land();
    if (rewardGetEffect)
        rewardGetEffect->Play();
    co_await Seconds(0.3f);
}
