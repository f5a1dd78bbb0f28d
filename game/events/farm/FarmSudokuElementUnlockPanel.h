#pragma once

#include "engine/scene/SceneObject.h"
#include "game/ui/PopupMenuForm.h"

// Hints are new. The player takes some, and their lamp flies to the button that gives them from now on.
class FarmSudokuElementUnlockPanel : public PopupMenuForm {
public:
    struct Opening {
        Ref<SceneObject> target;
        Action onTaken; // they are the player's, and it has arrived
    };
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override { Take(); }
    void OnHide() override;

private:
    void Take();
    Routine FlyPropToHint();
    void Leave();

    Ref<DelayButton> greenButton;
    Ref<SceneObject> prop;
    Ref<SceneObject> others; // all that stays behind
    Vec2 place;              // of the prop
    Opening opening;
    bool isTaken = false;

    FIELDS(FarmSudokuElementUnlockPanel, PopupMenuForm, greenButton, prop, others)
};
