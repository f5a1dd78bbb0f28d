/*
 * Closes itself, then starts DeleteEverything again, which opens this panel anew if it fails.
 */
#include "game/data/account/DeleteAccountFailPanel.h"

#include "game/data/account/DeleteAccountContinuePanel.h"

FORM(DeleteAccountFailPanel)

void DeleteAccountFailPanel::OnInit(const Value& userData)
{
    Retry_Btn->OnInit([this] {
        OnClose();
        DeleteAccountContinuePanel::DeleteEverything();
    });
}
