/*
 * Keeps a switch's state and shows it by swapping the On and Off objects or by moving Body to one
 * side. A tap goes through Click to Clicked and leaves isOn alone; the new state comes in through
 * SetStatus, at once, or through ShowStatusChangeAnim, which lets Body slide.
 */
#include "game/ui/widgets/SwitchButton.h"

#include "engine/scene/SceneObject.h"
#include "game/framework/Log.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(SwitchButton)

void SwitchButton::SetStatus(bool setOn, bool isMoveAnim)
{
    isMove = isMoveAnim;
    isOn = setOn;
    if (On)
        On->SetActive(isOn);
    if (Off)
        Off->SetActive(!isOn);
    if (isMove && Body)
        Body->SetLocalPosition(Vec3(isOn ? KnobReach : -KnobReach, Body->LocalPosition().y));
}

void SwitchButton::ShowStatusChangeAnim(bool setOn, bool isMoveAnim)
{
    isMove = isMoveAnim;
    if (isOn == setOn)
        return;
    if (!isMove || !Body)
        return SetStatus(setOn, isMove);
    isOn = setOn;
    // Taps do nothing while Body slides, since Click stops unless IsInteractable.
    SetInteractable(false);
    Body->LocalMoveTo(Vec3(isOn ? KnobReach : -KnobReach, Body->LocalPosition().y), 0.2f)
        .Unscaled()
        .OnKill(WhileAlive(this, [this] { SetInteractable(true); }));
}

void SwitchButton::Click()
{
    if (!IsInteractable())
        return;
    Clicked();
    if (SoundType != ::SoundType::None) {
        Log::Debug("Play Audio:{0}", ToText(SoundType));
        SoundExtension::PlayAudio(SoundType);
    }
}

void SwitchButton::ShowPressed(bool isPressed)
{
    motion = ::ShowPressed(Shrinking(), BtnAnimType, isPressed);
}
