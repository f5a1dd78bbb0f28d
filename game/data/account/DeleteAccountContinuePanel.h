#pragma once

#include "game/ui/PopupMenuForm.h"

// The last question. Then the progress in the cloud is deleted, after it everything on this device, and the game ends.
// When the cloud cannot be reached, nothing is deleted at all.
class DeleteAccountContinuePanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    static void DeleteEverything();

private:
    Ref<DelayButton> Continue_Btn;

    FIELDS(DeleteAccountContinuePanel, PopupMenuForm, Continue_Btn)
};
