#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/framework/motion/ObjectShaker.h"
#include "game/framework/motion/SimpleSlider.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/ui/widgets/CountdownTimer.h"
#include "game/ui/widgets/DelayButton.h"

// An entrance as most events have it: a button with the time that is left, how far the player has come, the level that
// unlocks it and a sign that asks for attention. Events derive theirs and say what a tap does.
class MapButtonBase : public MapEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override { SetActive(true); }
    void OnHide() override { SetActive(false); }
    void OnCover() override { button->SetInteractable(false); }
    void OnReveal() override { button->SetInteractable(true); }
    void SetInteractable(bool interactable) override { button->SetInteractable(interactable); }
    virtual void OnButtonClick() {}
    virtual void SetWarningSign(bool isShow);

protected:
    Ref<DelayButton> button;
    Ref<CountdownTimer> timer;
    OptionalRef<SimpleSlider> slider;
    Ref<ObjectShaker> warningSign;
    OptionalRef<LocalizedText> lockText;

    FIELDS(MapButtonBase, MapEntrance, button, timer, slider, warningSign, lockText)
};
