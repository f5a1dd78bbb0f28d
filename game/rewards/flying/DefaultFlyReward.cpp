/*
 * Shows a prize as a sprite with an amount and lets it take the common dive of FlyReward; doubling
 * swells the number and swaps the text at its largest.
 */
#include "game/rewards/flying/DefaultFlyReward.h"

#include "game/framework/AnviloExtension.h"
#include "game/framework/AnviloUtility.h"

COMPONENT(DefaultFlyReward)

void DefaultFlyReward::OnInit(const TotalItemData& type, int num, int rewardTypeCount)
{
    FlyReward::OnInit(type, num, rewardTypeCount);
    rewardImage->SetSprite(AnviloUtility::GetRewardSpriteKey(type, num));
    numberChangeEffect->SetActive(false);
}

void DefaultFlyReward::RefreshAmountText()
{
    // A doubling may still be scaling the text, and would go on to override the scale set here.
    numText->KillTweens();
    numText->SetScale(1);
    AnviloExtension::SetItemText(*numText, rewardNum, rewardType);
}

void DefaultFlyReward::DoubleNumberText()
{
    rewardNum *= 2;
    numberChangeEffect->SetActive(true);
    numText->ScaleTo(1.6f, 0.2f).Delay(0.2f).OnComplete([this] {
        RefreshAmountText();
        // RefreshAmountText has just put the scale back to 1, so the shrink needs its starting
        // size again.
        numText->SetScale(1.6f);
        numText->ScaleTo(1, 0.3f).Ease(Ease::OutBack);
    });
}

Routine DefaultFlyReward::ShowGetRewardAnim(TotalItemData type, Vec3 targetPos)
{
    ShowRewardBgEffect(false);
    co_await DiveTo(type, targetPos, {});
}
