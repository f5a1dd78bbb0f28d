#include "engine/render/Group.h"
#include "game/events/competitions/league/PersonRankLosePanel.h"
#include "game/framework/AnviloUtility.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/DelayButton.h"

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
FORM(PersonRankLoseComboMenu)

void PersonRankLoseComboMenu::OnInit(const Value& userData)
{
    Sheet->SetInteractable(true);
    personRankPanel->SetActive(true);
    personRankPanel->ShowFailPanel();
    continueBtn->OnInit([this] { OnClose(); });
    quitBtn->OnInit([this, quit = userData.Or(Opening()).quit] { Quit(quit); });
}

// Once the bonus has been seen to go.
void PersonRankLoseComboMenu::Quit(const Action& quit)
{
    Sheet->SetInteractable(false);
    personRankPanel->CloseFailPanel(WhileAlive(this, [this, quit] {
        GameManager::UI().HideUIForm(this);
        AnviloUtility::InvokeSafely(quit);
    }));
}
