#include "game/resources/DownloadFailPanel.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/resources/DownloadComponent.h"

FORM(DownloadFailPanel)

void DownloadFailPanel::OnInit(const Value& userData)
{
    action = userData ? userData.As<Opening>().retry : nullptr;
    Retry_Btn->OnInit([this] { Retry(); });
    Reason->SetTerm(GameManager::Download().IsDiskFull() ? "Download.Make room" : "Download.Check your connection");
}

void DownloadFailPanel::Retry()
{
    const Action retry = action;
    OnClose(); // first: should the retry fail at once, it opens this panel again
    AnviloUtility::InvokeSafely(retry);
}
