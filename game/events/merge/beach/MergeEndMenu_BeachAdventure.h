#pragma once

#include "game/ui/PopupMenuForm.h"

// The time is up. Whoever likes can go back to the hole once more.
class MergeEndMenu_BeachAdventure : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    Ref<DelayButton> m_OkButton;

    FIELDS(MergeEndMenu_BeachAdventure, PopupMenuForm, m_OkButton)
};
