/*
 * Picks the font size before the base class writes the text; with IsLimitTimeFontSize off, the
 * size stays untouched and shrinking is off.
 */
#include "game/ui/widgets/CountdownTimer_SetTextSize.h"

COMPONENT(CountdownTimer_SetTextSize)

void CountdownTimer_SetTextSize::GetTimeText(TimeSpan time)
{
    bool hasDays = time.TotalDays() >= 1;
    timeText->SetShrinking(IsLimitTimeFontSize && hasDays, 18);
    if (IsLimitTimeFontSize)
        timeText->SetFontSize(static_cast<float>(hasDays ? MaxFontSize : MinFontSize));
    CountdownTimer::GetTimeText(time);
}
