#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/framework/motion/ObjectShaker.h"
#include "game/framework/motion/SimpleSlider.h"
#include "game/meta/map/entrances/EventEntrance.h"

// An entrance whose layout extends MapButton: besides the time that is left it has room for how far the player has
// come, the level that unlocks it and a sign that asks for attention.
class MapButtonBase : public EventEntrance {
public:
    void OnShow() override { SetActive(true); }
    void OnHide() override { SetActive(false); }
    virtual void SetWarningSign(bool isShow);

protected:
    OptionalRef<SimpleSlider> slider;
    Ref<ObjectShaker> warningSign;
    OptionalRef<LocalizedText> lockText;

    FIELDS(MapButtonBase, EventEntrance, slider, warningSign, lockText)
};
