/*
 * Runs a countdown label, turns a hand while it lasts and swaps the label for the finish text at
 * its end. The timer keeps the time, while this class only counts the seconds between two ticks.
 */
#include "game/ui/widgets/ClockBar.h"

#include "engine/core/Clock.h"

COMPONENT(ClockBar)

void ClockBar::StartCountdown(DateTime targetTime)
{
    ShowFinished(false);
    timer->StartCountdown(targetTime);
    isStart = true;
}

void ClockBar::SetFinishState()
{
    ShowFinished(true);
    timer->OnReset();
    isStart = false;
}

void ClockBar::ShowTimeUntil(DateTime end)
{
    // Must come before AddCountdownOver, because resetting the timer drops its listeners.
    OnReset();
    if (DateTime::Now() >= end)
        return SetFinishState();
    StartCountdown(end);
    AddCountdownOver({this, &ClockBar::TimeIsUp});
}

void ClockBar::ShowFinished(bool isFinished)
{
    timer->timeText->SetActive(!isFinished);
    if (finishText)
        finishText->SetActive(isFinished);
}

void ClockBar::OnReset()
{
    timer->OnReset();
    pointer->KillTweens();
    pointer->SetRotation(-90);
    isStart = false;
}

void ClockBar::EachFrame()
{
    if (!isStart)
        return;
    // Unscaled, so the hand ticks on when the game's time is slowed or paused.
    currentTime += Clock::Get().UnscaledDelta();
    if (currentTime < moveTime)
        return;
    currentTime = 0;
    pointer->RotateBy({0, 0, -90}, 0.2f);
}
