#pragma once

#include "game/events/competitions/duel/PkSorce.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/DelayButton.h"

// How a duel has ended: won, drawn or lost, each in a layout of its own. Whoever leaves it is paid, and asked for
// another one.
class PkGameOverPanel : public CenterForm {
public:
    static std::string FormName(); // for the duel that is over

    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    void GoOn();

    Ref<::PkSorce> PkSorce;
    Ref<DelayButton> CloseBtn;
    OptionalRef<DelayButton> HelpBtn;
    OptionalRef<DelayButton> CotinueBtn;
    OptionalRef<DelayButton> ContinueBtn;
    Ref<LocalizedText> GlyphicZorvLocalize;
    bool isSettled = false;

    FIELDS(PkGameOverPanel, CenterForm, PkSorce, CloseBtn, HelpBtn, CotinueBtn, ContinueBtn, GlyphicZorvLocalize)
};
