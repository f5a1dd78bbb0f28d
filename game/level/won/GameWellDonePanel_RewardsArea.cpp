/*
 * Shows what a win has earned as a row of slots, and animates the doubling of a first win. Prepare
 * must come first: it builds the list of rewards and the slots beside it, in the same order, and
 * the later steps find a slot by the index of its reward. Appear and PlayFirstWin return their
 * tweens for the caller to line up, while ShowCoinTextAnim starts counting at once.
 */
#include "game/level/won/GameWellDonePanel_RewardsArea.h"

#include "engine/core/Log.h"
#include "engine/render/Graphic.h"
#include "engine/render/Group.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/won/WinPay.h"
#include "game/level/won/WinRewardSlot.h"
#include "game/ui/FillList.h"

#include <algorithm>

COMPONENT(GameWellDonePanel_RewardsArea)

void GameWellDonePanel_RewardsArea::Prepare(int coinNum, bool isFirstWin, int difficulty)
{
    // The coins carry both numbers, before and after the first-win bonus.
    rewards = {{"Coin", coinNum, WinPay::CoinsFor(coinNum, isFirstWin)}};
    for (const auto& event : OfEvents)
        Guarded(event.name, [&] { rewards.push_back(event.what(difficulty)); });
    // Empty rewards must go before the slots are made, or the indices of the two lists would no
    // longer match.
    std::erase_if(rewards, [](const WinReward& reward) { return reward.baseNum < 1; });

    slots.clear();
    FillList(*Slots, rewards, [this](WinRewardSlot& slot, const WinReward& reward) {
        slot.Show(reward);
        slots.push_back(slot);
    });
    // From three rewards on, the row shrinks to 0.84 and moves 34 to the right.
    const bool isFull = rewards.size() > 2; // then the medal would lie on the coin
    Slots->SetScale(isFull ? 0.84f : 1);
    Slots->SetPosition({isFull ? 34.f : 0, 0});
    // A fade left over from an earlier showing would otherwise go on raising the alpha that is set
    // to 0 here.
    RewardRoot->KillTweens();
    RewardRoot->SetActive(!rewards.empty());
    RewardRoot->Get<Group>()->SetAlpha(0);
    DoubleImage->SetActive(false);
}

Tween GameWellDonePanel_RewardsArea::Appear()
{
    return RewardRoot->FadeTo(1, 0.2f);
}

Sequence GameWellDonePanel_RewardsArea::PlayFirstWin()
{
    constexpr float MedalIsSeen = 0.2f;
    Sequence show;
    // Serves twice: the first doubled reward takes the true, so its leap alone plays the sound,
    // and a false after the loop says that something was doubled and the medal must turn. All
    // leaps start together at 0.2 seconds.
    bool isFirst = true;
    for (size_t i = 0; i < rewards.size(); ++i)
        if (rewards[i].IsDoubled())
            show.Insert(MedalIsSeen, Leap(*slots[i], std::exchange(isFirst, false)));
    if (!isFirst)
        show.InsertCallback(0, [this] { TurnMedal(); });
    return show;
}

void GameWellDonePanel_RewardsArea::TurnMedal()
{
    DoubleImage->SetActive(true);
    DoubleImage->SetRotation(0);
    DoubleImage->Get<Graphic>()->SetAlpha(0);
    DoubleImage->FadeTo(1, 0.3f);
    // Two full turns, from the rotation that was just set back to 0.
    DoubleImage->RotateTo(Vec3(0, -720, 0), 0.8f).Ease(Ease::OutQuart);
    SoundExtension::PlayAudio("SFX_Level_FirstTry_Turnover");
}

// "x2" comes out of the medal, crouches, and leaps onto the number.
Sequence GameWellDonePanel_RewardsArea::Leap(WinRewardSlot& slot, bool isFirst)
{
    constexpr float Height = 0.4f; // in the world
    // Each doubled slot gets its own copy of the label, since several may leap at once.
    SceneObject& label = DoubleText->Clone();
    label.SetActive(true);
    label.Get<Graphic>()->SetAlpha(0);
    // Grows, shrinks and settles in 0.5 seconds, longer than the 0.3 second move that it is joined
    // to.
    Sequence coming;
    coming.Append(label.ScaleTo(1.3f, 0.2f))
        .Append(label.ScaleTo(0.9f, 0.15f).Ease(Ease::InQuad))
        .Append(label.ScaleTo(1, 0.15f).Ease(Ease::InQuad));
    Sequence leap;
    leap.Append(label.MoveBy({190, 96}, 0.3f))
        .Join(label.FadeTo(1, 0.15f))
        .Join(coming)
        .Append(label.ScaleTo(Vec3(1.05f, 0.95f, 1), 0.2f).Ease(Ease::OutQuart))
        .Append(label.WorldJumpTo(slot.Count(), Height, 0.4f).Ease(Ease::InQuart))
        .Join(label.ScaleTo(Vec3(0.95f, 1.05f, 1), 0.2f).Ease(Ease::InQuart))
        .Then([label = Ref(label), slot = Ref(slot), isFirst] {
            // On landing the copy is destroyed and the slot doubles in the same step, so the label
            // seems to turn into the new number.
            label->Destroy();
            slot->Double();
            if (isFirst)
                SoundExtension::PlayAudio("SFX_Level_FirstTry_Triple");
        });
    return leap;
}

void GameWellDonePanel_RewardsArea::ShowCoinTextAnim(int startNum, int endNum)
{
    // If Prepare dropped the coins because there were none, no slot matches and nothing counts.
    for (size_t i = 0; i < rewards.size(); ++i)
        if (rewards[i].spriteKey == "Coin")
            slots[i]->CountTo(startNum, endNum);
}
