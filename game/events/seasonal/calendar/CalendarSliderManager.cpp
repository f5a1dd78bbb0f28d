/*
 * Fills the month's progress bar and dresses its chest buttons. Init holds back a win that has not
 * been shown yet; ShowSliderAnim then adds that day, so it belongs after Init and once per win.
 * Whether a chest looks opened follows from the day count in Init, and ShowOpened changes a single
 * look afterwards.
 */
#include "game/events/seasonal/calendar/CalendarSliderManager.h"

#include "engine/scene/LayoutLook.h"
#include "game/events/seasonal/calendar/CalendarChallengeModel.h"

COMPONENT(CalendarSliderManager)

namespace {

float FillOf(int days, DateTime month)
{
    constexpr float Edge = 0.03f; // the least that can be seen
    const auto all = static_cast<float>(DateTime::DaysInMonth(month.Year(), month.Month()));
    // The days share the 0.97 above Edge: 1 of 30 gives about 0.062, 15 give 0.515 and 30 give 1.
    // Zero days leave the bar empty.
    return days == 0 ? 0 : static_cast<float>(days) * (1 - Edge) / all + Edge;
}

} // namespace

void CalendarSliderManager::Init(DateTime newMonth)
{
    const CalendarChallengeModel& calendar = CalendarChallengeModel::Instance();
    month = newMonth;
    // A press from ReceivePuzzle may still be running and would go on changing the scale.
    largePuzzle->KillTweens();
    largePuzzle->SetScale(1);
    finishedDays = calendar.GetChallengeProgressByMonth(month) - calendar.NeedToShowAnim(); // that one comes later
    finishedText->SetNumber(finishedDays);
    slider->SetValue(FillOf(finishedDays, month));
    const auto needed = CalendarChallengeModel::GetRewardNeedDays(month);
    for (size_t i = 0; i < rewardBtns.size(); ++i) {
        DelayButton& chest = *rewardBtns[i];
        const bool isOpened = finishedDays >= needed.at(i);
        ApplyLook(chest.ThisObject(), "CalendarChest",
                  std::string(isOpened ? "opened" : "closed") + (month.Month() % 2 == 0 ? " chests" : " gifts"));
        chest.FindBelow("rewardTexts")->Get<Text>()->SetNumber(needed.at(i));
        chest.SetInteractable(!isOpened);
        chest.OnInit([this, i, &chest] { OnChestTapped(static_cast<int>(i), chest.WorldPosition()); });
    }
}

void CalendarSliderManager::ShowOpened(int chest)
{
    ApplyLook(rewardBtns[static_cast<size_t>(chest)]->ThisObject(), "CalendarChest",
              month.Month() % 2 == 0 ? "opened chests" : "opened gifts");
}

void CalendarSliderManager::ReceivePuzzle()
{
    constexpr float Pressed = 0.85f, Half = 0.15f;
    // Shrinks for 0.15 seconds, bursts at the smallest size, then grows back for as long.
    largePuzzle->ScaleTo(Pressed, Half).OnComplete([this] {
        punchEffect->Play();
        largePuzzle->ScaleTo(1, Half);
    });
}

Routine CalendarSliderManager::ShowSliderAnim()
{
    ++finishedDays;
    co_await slider->ValueTo(FillOf(finishedDays, month), 0.4f);
    finishedText->SetNumber(finishedDays);
    finishedText->Pop();
}
