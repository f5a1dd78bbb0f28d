/*
 * Swaps one explaining object for another and runs the callbacks that go with it; Follow turns the
 * next release of the pointer into a Hide.
 */
#include "game/events/competitions/cup/WorldCupBubble.h"

#include "engine/core/Clock.h"
#include "engine/ui/Pointer.h"

void WorldCupBubble::Show(Placed& wanted, Action whenGone, Action whenRead)
{
    constexpr double SameTap = 0.2; // seconds until a button answers, and some more
    if (last == &wanted.ThisObject() && Clock::Get().Time() - hiddenAt < SameTap)
        return;
    // Comes before the new callbacks are stored, so the gone of the previous bubble runs and not
    // the new one.
    Hide();
    shown = &wanted.ThisObject();
    shownAt = Clock::Get().Time();
    gone = std::move(whenGone);
    read = std::move(whenRead);
    shown->SetActive(true);
    shown->Pop();
}

void WorldCupBubble::Hide()
{
    if (!shown)
        return;
    shown->SetActive(false);
    last = std::exchange(shown, nullptr);
    hiddenAt = Clock::Get().Time();
    read = {};
    gone();
}

void WorldCupBubble::Follow()
{
    constexpr double UntilRead = 1;
    const bool isInHaste = read && Clock::Get().Time() < shownAt + UntilRead; // the tap was meant for a tile
    if (!Pointer::Get().WentUp() || isInHaste)
        return;
    read();
    Hide();
}
