#pragma once

#include "game/ui/PopupMenuForm.h"

// The first of three questions before everything is deleted.
class DeleteAccountPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> Continue_Btn;

    FIELDS(DeleteAccountPanel, PopupMenuForm, Continue_Btn)
};
