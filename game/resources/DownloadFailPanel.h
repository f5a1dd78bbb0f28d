#pragma once

#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/DelayButton.h"

// Tells that content could not be downloaded and offers another try. The user data are what to do then, an Action.
class DownloadFailPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void Retry();

    Ref<DelayButton> Close_Btn;
    Ref<DelayButton> Retry_Btn;
    Action action;

    FIELDS(DownloadFailPanel, PopupMenuForm, Close_Btn, Retry_Btn)
};
