#pragma once

#include "game/events/merge/data/MergeTheme.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/DelayButton.h"

// A farewell of the partner in a trade, with a way to the rules.
class MergeEndMenu_GemMerchant : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> m_TipButton;
    MergeTheme theme = MergeTheme::GemMerchant; // by the time that somebody asks, the next event may have begun

    FIELDS(MergeEndMenu_GemMerchant, PopupMenuForm, m_TipButton)
};
