#pragma once

#include "game/ui/PopupMenuForm.h"

// The time is up, whether boxes are left or not: one more look at the board, or home?
class MergeLastChanceEndMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> m_OkButton;
    OptionalRef<DelayButton> m_cuButton; // in its place when there is nothing left to do

    FIELDS(MergeLastChanceEndMenu, PopupMenuForm, m_OkButton, m_cuButton)
};
