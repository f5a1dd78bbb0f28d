#pragma once

#include "engine/ui/Button.h"
#include "game/framework/sound/SoundType.h"
#include "game/ui/widgets/BtnAnimType.h"

// A switch of the settings: shows one object while on and another while off, or moves its knob, the body. Whoever owns
// it hears the tap and decides what it becomes.
class SwitchButton : public Button {
public:
    bool IsOn() const { return isOn; }
    void SetStatus(bool setOn, bool isMoveAnim = false); // at once
    void ShowStatusChangeAnim(bool setOn, bool isMove);
    void Click() override;

protected:
    void WhenCreated() override { SetStatus(isOn, isMove); }
    void ShowPressed(bool isPressed) override;

private:
    static constexpr float KnobReach = 52; // from the middle

    OptionalRef<SceneObject> On;
    OptionalRef<SceneObject> Off;
    ::SoundType SoundType = ::SoundType::None;
    bool isOn = false;
    bool isMove = false;
    ::BtnAnimType BtnAnimType = ::BtnAnimType::Small;

    FIELDS(SwitchButton, Button, On, Off, SoundType, isOn, isMove, BtnAnimType)
};
