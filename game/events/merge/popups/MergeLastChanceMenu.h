#pragma once

#include "engine/text/Text.h"
#include "game/ui/PopupMenuForm.h"

// The time is up, and there are boxes left: back to the board, or is that all?
class MergeLastChanceMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> m_MergeButton;
    Ref<Text> m_NumText;

    FIELDS(MergeLastChanceMenu, PopupMenuForm, m_MergeButton, m_NumText)
};
