/*
 * Switches between two children and keeps a group informed. Clicks and code both pass through
 * SetOn, whose early return ends the calls that go back and forth with the group.
 */
#include "engine/ui/Toggle.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/ToggleGroup.h"

COMPONENT(Toggle)

void Toggle::WhenCreated()
{
    group = GetAbove<ToggleGroup>();
    if (group)
        group->Join(*this);
    Show();
}

void Toggle::WhenDestroyed()
{
    if (group)
        group->Leave(*this);
}

void Toggle::SetOn(bool on, bool tells)
{
    if (isOn == on)
        return;
    isOn = on;
    Show();
    // The others go off and tell first: from A to B, A's false comes before B's true.
    if (on && group)
        group->Choose(*this, tells);
    if (tells)
        Changed(on);
}

void Toggle::Click()
{
    if (!IsInteractable())
        return;
    bool mustStayOn = isOn && group && !group->mayBeNone;
    if (!mustStayOn)
        SetOn(!isOn);
    Clicked();
}

void Toggle::Show()
{
    if (On)
        On->SetActive(isOn);
    if (Off)
        Off->SetActive(!isOn);
}
