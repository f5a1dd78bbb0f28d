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
    void OnShow() override { SetActive(true); }
    void OnHide() override { SetActive(false); }
    void OnCover() override { button->SetInteractable(false); }
    void OnReveal() override { button->SetInteractable(true); }
    virtual void OnButtonClick() {}
    virtual void SetWarningSign(bool isShow);

protected:
    Ref<DelayButton> button;
    Ref<CountdownTimer> timer;
    OptionalRef<SimpleSlider> slider;
    Ref<ObjectShaker> warningSign;
    OptionalRef<LocalizedText> lockText;

    FIELDS(MapButtonBase, UIForm, button, timer, slider, warningSign, lockText)
};
