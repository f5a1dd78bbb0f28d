#pragma once

#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/DelayButton.h"

// The table is cleared. Whoever has boxes left can go back to it, or is asked once more; all others say goodbye.
class MergeLastChanceEndMenu_Thanksgiving : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    Ref<DelayButton> m_OkButton;
    Ref<DelayButton> m_cuButton;

    FIELDS(MergeLastChanceEndMenu_Thanksgiving, PopupMenuForm, m_OkButton, m_cuButton)
};
