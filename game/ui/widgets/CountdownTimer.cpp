/*
 * Writes the time left until a target and tells its listeners when that has passed. StartCountdown
 * sets the target, EachFrame decides when a refresh is due, and OnRefresh measures, writes and
 * ends. The time left is taken anew from the clock at each refresh, so missed frames add no error.
 */
#include "game/ui/widgets/CountdownTimer.h"

#include "engine/core/Clock.h"

#include <cmath>

COMPONENT(CountdownTimer)

void CountdownTimer::StartCountdown(DateTime newTargetTime)
{
    targetTime = newTargetTime;
    isRefreshTime = true;
    // At once, so a target already past ends the countdown before this call returns.
    OnRefresh();
}

void CountdownTimer::EachFrame()
{
    if (!isRefreshTime)
        return;
    currentRefreshInterval += Clock::Get().UnscaledDelta();
    if (currentRefreshInterval < refreshInterval)
        return;
    // With 4.3 seconds left and an interval of 1, the counter then starts at 0.7, and the next
    // refresh follows 0.3 seconds later.
    OnRefresh();
    // Due again as soon as the next second begins, or some would be left out.
    currentRefreshInterval = refreshInterval - static_cast<float>(std::fmod(leftTime.TotalSeconds(), 1));
}

void CountdownTimer::OnRefresh()
{
    leftTime = targetTime - DateTime::Now();
    RefreshTimeText();
    if (leftTime >= TimeSpan())
        return;
    isRefreshTime = false;
    // Taken out first: whoever starts the next countdown in here joins the next list.
    Event<CountdownTimer&> ended = std::exchange(countdownOver, {});
    ended(*this);
}

void CountdownTimer::OnReset()
{
    isRefreshTime = false;
    currentRefreshInterval = 1;
    leftTime = TimeSpan();
    countdownOver.Clear();
}

void CountdownTimer::SetOffline(bool isOffline)
{
    if (isOffline == offlineStatus)
        return;
    // The target stays as it is, so time spent offline is missing from the label once it runs
    // again.
    offlineStatus = isOffline;
    isRefreshTime = !isOffline;
    if (isOffline && tipText)
        ShowTip("Common.Offline");
}

void CountdownTimer::AddCountdownOver(CountdownOverHandler handler)
{
    countdownOver.Remove(handler);
    countdownOver.Add(std::move(handler));
}

void CountdownTimer::RefreshTimeText()
{
    if (!timeText)
        return;
    if (leftTime > TimeSpan()) {
        if (tipText)
            ShowTime(true);
        GetTimeText(leftTime);
    } else if (tipText && !offlineStatus) {
        ShowTip("Story.Finished");
    } else if (!tipText) {
        // Without a tip to stand in, the label itself shows zero.
        GetTimeText(TimeSpan()); // and not what the layout shows to designers
    }
}

void CountdownTimer::ShowTip(const char* term)
{
    ShowTime(false);
    GlyText().SetTerm(term);
}

void CountdownTimer::ShowTime(bool isShown)
{
    if (timeText)
        timeText->SetActive(isShown);
    tipText->SetActive(!isShown);
}

// With 45 minutes left it writes 45:00 if hideZeroHour is set, and 00:45:00 if not.
void CountdownTimer::GetTimeText(TimeSpan time)
{
    if (time.TotalDays() >= 1)
        timeText->SetFormat("{0}d {1:D2}h", time.Days(), time.Hours());
    else if (hideZeroHour && time.TotalHours() < 1)
        timeText->SetFormat("{0:D2}:{1:D2}", time.Minutes(), time.Seconds());
    else
        timeText->SetFormat("{0:D2}:{1:D2}:{2:D2}", time.Hours(), time.Minutes(), time.Seconds());
}
