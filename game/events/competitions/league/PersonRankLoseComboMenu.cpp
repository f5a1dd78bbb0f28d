#include "game/events/competitions/league/PersonRankLoseComboMenu.h"

#include "engine/render/Group.h"
#include "game/framework/AnviloUtility.h"
#include "game/ui/GameUIComponent.h"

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
