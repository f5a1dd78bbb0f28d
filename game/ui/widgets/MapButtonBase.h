#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/framework/motion/ObjectShaker.h"
#include "game/framework/motion/SimpleSlider.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/CountdownTimer.h"
#include "game/ui/widgets/DelayButton.h"

// The way from the map into an event: a button with the time that is left, how far the player has come, the level that
// unlocks it and a sign that asks for attention. Events derive theirs and say what a tap does.
class MapButtonBase : public UIForm {
public:
    void OnInit(const Value& userData) override;
    void OnReset() override;
    void OnShow(UIFormAction showSuccessAction, const Value& userData) override;
    void OnHide(Action hideSuccessAction, const Value& userData) override;
    void OnCover() override;
    void OnReveal() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    virtual void OnButtonClick() {}
    virtual void SetWarningSign(bool isShow);

protected:
    Ref<DelayButton> button;
    Ref<CountdownTimer> timer;
    Ref<SimpleSlider> slider;
    Ref<ObjectShaker> warningSign;
    Ref<LocalizedText> lockText;

    FIELDS(MapButtonBase, UIForm, button, timer, slider, warningSign, lockText)
};
