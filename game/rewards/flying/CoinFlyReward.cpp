/*
 * Shows won coins as an amount with an optional big coin, and hands the flight over to the swarm.
 * OnInit decides by the stage whether the big coin is seen, and OnShow and the flight follow from
 * that; ShowBody overrides it and so must come after OnInit.
 */
#include "game/rewards/flying/CoinFlyReward.h"

#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/RewardManager.h"

#include <cmath>

COMPONENT(CoinFlyReward)

void CoinFlyReward::OnInit(const TotalItemData& type, int num, int rewardTypeCount)
{
    FlyReward::OnInit(type, num, rewardTypeCount);
    const bool isOnStage = RewardManager::HasStage();
    coinBody->SetScale(1);
    coinBody->SetActive(isOnStage);
    ShowRewardBgEffect(isOnStage);
}

void CoinFlyReward::OnShow()
{
    if (coinBody->IsActive())
        PopIn(0.16f, 0.2f);
    else
        SetActive(true);
}

void CoinFlyReward::ShowBody()
{
    coinBody->SetActive(true);
    ShowRewardBgEffect(true);
}

void CoinFlyReward::ShowAmount(int num)
{
    numText->SetText(std::to_string(num));
    swarm->SetAmount(num);
}

void CoinFlyReward::DoubleNumberText()
{
    const auto before = static_cast<float>(rewardNum);
    // Doubled at once, while the text still counts up from 150 to 300, so that a flight which
    // starts in between already carries the full 300.
    rewardNum *= 2;
    SoundExtension::PlayAudio(SoundType::SFX_AddCoin);
    // An earlier count or bounce would write to the same text.
    numText->KillTweens();
    numText->SetScale(1);
    numText
        ->TweenNumber(before, before * 2, 0.7f, [this](float num) { ShowAmount(static_cast<int>(std::lround(num))); })
        .Ease(Ease::Linear)
        .OnComplete([this] {
            Sequence()
                .Append(numText->ScaleTo(1.5f, 0.2f).Ease(Ease::InOutSine))
                .Append(numText->ScaleTo(1, 0.2f).Ease(Ease::OutBack))
                .OwnedBy(&numText->ThisObject());
        });
}

Routine CoinFlyReward::ShowGetRewardAnim(TotalItemData, Vec3 targetPos)
{
    ShowRewardBgEffect(false);
    // Without the big coin there is nothing to shrink, and the swarm starts directly.
    if (coinBody->IsActive()) {
        co_await coinBody->ScaleTo(coinBody->Scale().x * 1.1f, 0.15f);
        co_await coinBody->ScaleTo(0, 0.2f);
        coinBody->SetActive(false);
    }
    co_await swarm->Fly(rewardNum, targetPos);
}

void CoinFlyReward::OnReset()
{
    numText->KillTweens();
    numText->SetScale(1);
    swarm->OnReset();
    FlyReward::OnReset();
}
