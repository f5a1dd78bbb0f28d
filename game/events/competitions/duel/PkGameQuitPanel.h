#pragma once

#include "engine/text/Text.h"
#include "game/events/competitions/duel/PkSorce.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/DelayButton.h"

// Asks before a duel's level is given up, where nothing else is at stake: once, and by how the duel stands.
class PkGameQuitPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void SetData(int num, Action quit);

private:
    Ref<DelayButton> CloseBtn;
    Ref<DelayButton> QuitBtn;
    Ref<DelayButton> ContinuBtn;
    Ref<Text> NumText;
    Ref<::PkSorce> PkSorce;
    Action quitAction;

    FIELDS(PkGameQuitPanel, PopupMenuForm, CloseBtn, QuitBtn, ContinuBtn, NumText, PkSorce)
};
