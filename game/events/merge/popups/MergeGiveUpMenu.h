#pragma once

#include "game/ui/PopupMenuForm.h"

// Whoever closes this one leaves the last boxes behind, and the event is over.
class MergeGiveUpMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    Ref<DelayButton> m_MergeButton;

    FIELDS(MergeGiveUpMenu, PopupMenuForm, m_MergeButton)
};
