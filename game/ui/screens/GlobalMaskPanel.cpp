/*
 * Counts taps on the background and closes the form at the third, while OnUpdate sets the count
 * back to zero about once a second.
 */
#include "game/ui/screens/GlobalMaskPanel.h"

#include "engine/core/Clock.h"

FORM(GlobalMaskPanel)

void GlobalMaskPanel::OnInit(const Value& userData)
{
    initTime = Clock::Get().RealTime();
    recordClickCount = 0;
    recordTime = 0;
    blackBG->OnClick([this] { CountTap(); }); // silently, as nothing answers
}

void GlobalMaskPanel::CountTap()
{
    constexpr double AtWork = 3; // for so long it is surely not stuck
    constexpr int TapsToClose = 3;
    // Taps in the first three seconds are not even counted, as the left side fails first.
    if (Clock::Get().RealTime() - initTime >= AtWork && ++recordClickCount >= TapsToClose)
        OnClose();
}

void GlobalMaskPanel::OnUpdate(float, float)
{
    if (Clock::Get().FrameCount() % 10 != 0)
        return;
    const double now = Clock::Get().RealTime();
    if (recordTime == 0) {
        recordTime = now;
    } else if (now - recordTime > 1) {
        // The windows are fixed: two taps before this moment and one after it do not add up to
        // three.
        recordClickCount = 0;
        recordTime = now;
    }
}
