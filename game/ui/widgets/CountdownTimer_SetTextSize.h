#pragma once

#include "game/ui/widgets/CountdownTimer.h"

// A countdown that writes days in larger letters than hours, for there are fewer of them.
class CountdownTimer_SetTextSize : public CountdownTimer {
protected:
    void GetTimeText(TimeSpan time) override;

private:
    bool IsLimitTimeFontSize = true;
    int MinFontSize = 32;
    int MaxFontSize = 40;

    FIELDS(CountdownTimer_SetTextSize, CountdownTimer, IsLimitTimeFontSize, MinFontSize, MaxFontSize)
};
