#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"

// Tells that content could not be downloaded and offers another try.
//
//     GameManager::UI().ShowUIForm<DownloadFailPanel>({.retry = WhileAlive(this, [this] { Download(); })});
class DownloadFailPanel : public PopupMenuForm {
public:
    struct Opening {
        Action retry;
    };
    void OnInit(const Value& userData) override;

private:
    void Retry();

    Ref<DelayButton> Retry_Btn;
    Ref<LocalizedText> Reason;
    Action action;

    FIELDS(DownloadFailPanel, PopupMenuForm, Retry_Btn, Reason)
};
