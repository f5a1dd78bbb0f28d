/*
 * Sets how a centre screen makes way for others and returns. GoBelow resets and hides it, unless
 * it is still the current form of a group that isn't paused; ComeBack activates it and runs the
 * showing steps in order.
 */
#include "game/ui/CenterForm.h"

#include "game/framework/sound/SoundExtension.h"
#include "game/ui/UIGroup.h"

FORM(CenterForm)

void CenterForm::WhenCreated()
{
    UIType = UIFormType::CenterUI;
    UIForm::WhenCreated();
}

void CenterForm::Disappear()
{
    SetActive(false);
    if (Group() && Group()->UIFormCount() == 0)
        SoundExtension::PlayUIOpenSound();
}

void CenterForm::GoBelow()
{
    const bool leaves = Group() && !Group()->Pause() && Group()->CurrentUIForm() == this;
    if (leaves) // and is hidden next
        return;
    Reset();
    Hide();
}

void CenterForm::ComeBack()
{
    SetActive(true);
    ShowInit();
    CompleteEntry(); // it has arrived before
    Show();
}
