#include "game/resources/DownloadFailPanel.h"

#include "game/framework/AnviloUtility.h"
#include "game/resources/NetworkUtil.h"
#include "services/content/ContentDelivery.h"

FORM(DownloadFailPanel)

void DownloadFailPanel::OnInit(const Value& userData)
{
    action = userData ? userData.As<Opening>().retry : nullptr;
    Retry_Btn->OnInit([this] { Retry(); });
    const bool isDiskFull =
        NetworkUtil::IsNetwork() && ContentDelivery::Exists() && ContentDelivery::Get().IsDiskFull();
    Reason->SetTerm(isDiskFull ? "Download.Make room" : "Download.Check your connection");
}

void DownloadFailPanel::Retry()
{
    const Action retry = action;
    OnClose(); // first: should the retry fail at once, it opens this panel again
    AnviloUtility::InvokeSafely(retry);
}
