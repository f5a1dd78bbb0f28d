#pragma once

#include "engine/ui/InputField.h"
#include "game/ui/PopupMenuForm.h"

// Asks once by what name the neighbours may know the player.
class PersonRankName : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void Confirm();

    Ref<InputField> PlayerName_Input;
    Ref<DelayButton> okButton;

    FIELDS(PersonRankName, PopupMenuForm, PlayerName_Input, okButton)
};
