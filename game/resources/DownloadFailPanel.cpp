#include "game/resources/DownloadFailPanel.h"

#include "game/framework/AnviloUtility.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIGroup.h"

FORM(DownloadFailPanel)

void DownloadFailPanel::OnInit(const Value& userData)
{
    action = userData ? userData.As<Action>() : nullptr;
    Close_Btn->OnInit([this] { GameManager::UI().HideUIForm(this); });
    Retry_Btn->OnInit([this] { Retry(); });
}

void DownloadFailPanel::Retry()
{
    const Action retry = action;
    GameManager::UI().HideUIForm(this); // first: should the retry fail at once, it opens this panel again
    AnviloUtility::InvokeSafely(retry);
}
