#pragma once

#include "game/events/competitions/league/PersonRankLosePanel.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/DelayButton.h"

class Group;

// Asks before a level is given up that would keep the league's bonus alive. Whoever opens it says what giving up means.
class PersonRankLoseComboMenu : public PopupMenuForm {
public:
    struct Opening {
        Action quit;
    };
    void OnInit(const Value& userData) override;

private:
    void Quit(const Action& quit);

    Ref<::Group> Sheet;
    Ref<PersonRankLosePanel> personRankPanel;
    Ref<DelayButton> continueBtn;
    Ref<DelayButton> quitBtn;

    FIELDS(PersonRankLoseComboMenu, PopupMenuForm, Sheet, personRankPanel, continueBtn, quitBtn)
};
