#pragma once

#include "game/ui/PopupMenuForm.h"

// The progress in the cloud could not be deleted, so nothing was. Offers another try.
class DeleteAccountFailPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> Retry_Btn;

    FIELDS(DeleteAccountFailPanel, PopupMenuForm, Retry_Btn)
};
