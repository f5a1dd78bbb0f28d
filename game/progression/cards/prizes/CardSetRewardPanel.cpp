/*
 * Presents a complete set: the cover leaps from its page to the middle, then the title, the
 * ribbons and the rewards follow. A tap on the cover collects them one by one.
 */
#include "game/progression/cards/prizes/CardSetRewardPanel.h"

#include "game/framework/AnviloUtility.h"
#include "game/progression/cards/CardLook.h"

COMPONENT(CardSetRewardPanel)

void CardSetRewardPanel::SetCardSet(int cardSetId)
{
    cardSetCover->SetSprite(CardLook::Card(cardSetId));
    cardSetBanner->SetSprite(CardLook::SetBanner(cardSetId));
    cardSetName->SetTerm(CardLook::Card(cardSetId));
    cardSetName->SetMaterialPreset(CardLook::Letters(cardSetId));
}

void CardSetRewardPanel::OnInit()
{
    AnviloUtility::SetBtnEvent(*cover, [this] { GetReward(); });
}

void CardSetRewardPanel::GetReward()
{
    if (!IsAwaitingTap())
        return;
    // Has to come before Collect, because the area reads this flag while it plays the taking.
    rewardArea->GoInTurn();
    Collect();
}

Routine CardSetRewardPanel::OnShow()
{
    const Vec3 OnItsPage{-254, 706}, Middle{0, 235};
    constexpr float Leap = 0.3f;
    transList->SetActive(false);
    bgEffect->SetActive(false);
    cardSetItem->SetActive(true);
    cardSetItem->SetLocalPosition(OnItsPage);
    cardSetItem->SetScale(0.65f);
    OpenBackground(Leap);
    // Not awaited: jump and scaling both last Leap, so waiting for the scaling brings the cover
    // down just as the vibration and the effect begin.
    cardSetItem->JumpTo(Middle.XY(), 300, 1, Leap).Ease(Ease::InCubic);
    co_await cardSetItem->ScaleTo(1, Leap).Ease(Ease::InCubic);
    AnviloUtility::PlayerVibrator(EVibatorType::Medium);
    cardSetItem->Land();
    bgEffect->SetActive(true);
    co_await Pop(transList);
    ribbon1->Play();
    ribbon2->Play();
    co_await Area().OnShow();
    ShowTip();
}

Routine CardSetRewardPanel::OnHide()
{
    Start(ShrinkOut(transList));
    Start(ShrinkOut(cardSetItem));
    co_await RewardPanel::OnHide();
}
