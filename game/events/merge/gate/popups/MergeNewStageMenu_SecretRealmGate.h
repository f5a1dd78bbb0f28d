#pragma once

#include "game/ui/PopupMenuForm.h"

// The gate is open. Whoever goes through takes everything along.
class MergeNewStageMenu_SecretRealmGate : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> m_OKButton;

    FIELDS(MergeNewStageMenu_SecretRealmGate, PopupMenuForm, m_OKButton)
};
