/*
 * Puts a condition before the toggle's own click, and passes presses and releases on to callbacks
 * after the base class has handled them.
 */
#include "game/ui/widgets/GuardedToggle.h"

#include "game/framework/AnviloUtility.h"

COMPONENT(GuardedToggle)

void GuardedToggle::Click()
{
    // mayChange is asked only while the toggle is interactable.
    if (IsInteractable() && (!mayChange || mayChange()))
        Toggle::Click();
}

bool GuardedToggle::PointerDown(const PointerEvent& event)
{
    const bool isTaken = Toggle::PointerDown(event);
    AnviloUtility::InvokeSafely(onPointerDown);
    return isTaken;
}

void GuardedToggle::PointerUp(const PointerEvent& event)
{
    Toggle::PointerUp(event);
    AnviloUtility::InvokeSafely(onPointerUp);
}
