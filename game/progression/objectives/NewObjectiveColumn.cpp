/*
 * Sets the row of a goal to its chest's state, runs its bar and opens the chest when the prize is
 * claimed. Show has to come first, since FillTo and ShowClaim read the goal from Shown().
 */
#include "game/progression/objectives/NewObjectiveColumn.h"

#include "game/progression/ObjectiveTables.h"
#include "game/progression/objectives/ObjectivePrize.h"
#include "game/rewards/slots/RewardTip.h"

#include <algorithm>

COMPONENT(NewObjectiveColumn)

void NewObjectiveColumn::Show(const Content& newContent)
{
    ObjectiveRow::Show(newContent);
    // Rest kills any motion of the chest, so the wobble can only be started after it.
    m_Chest->Rest(newContent.tier, newContent.isClaimed);
    if (CanBeClaimed())
        m_Chest->Wobble();
    if (m_FullEffect)
        m_FullEffect->SetActive(CanBeClaimed());
}

void NewObjectiveColumn::FillTo(int progress)
{
    constexpr float Seconds = 0.5f;
    if (Shown().isClaimed) // its chest is empty
        return;
    const int target = Shown().objective->TargetNum;
    const bool isReached = progress >= target;
    // With 12 of 10 done the bar stops at 10 and the goal still counts as reached.
    m_Slider->DOValue(static_cast<float>(std::min(progress, target)), static_cast<float>(target), Seconds,
                      [this, isReached] {
                          if (!isReached)
                              return;
                          m_Body->PunchScale({0.06f, 0.06f, 0}, 0.3f, 6, 0.5f);
                          m_Chest->Swell();
                          if (m_FullEffect)
                              m_FullEffect->SetActive(true);
                      });
}

// The prize rises when the chest is half open.
Routine NewObjectiveColumn::ShowClaim(Borrower& form)
{
    // Open gives the whole length: of 0.8 seconds, 0.4 pass before the prize rises and 0.4 after
    // it.
    const float half = m_Chest->Open() / 2;
    co_await Seconds(half);
    RewardTip::Show(form, "ObjectiveRewardGetTip", ObjectivePrize::Of(*Shown().objective), m_Chest->WorldPosition());
    co_await Seconds(half);
}
