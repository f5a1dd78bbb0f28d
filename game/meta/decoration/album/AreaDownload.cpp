/*
 * Runs the download button of an album page. Show fits it to one area and follows that area's
 * download. A press puts the name into ManualDownloadNames, a set that all pages share, and queues
 * the download; progress is shown only for names in that set. At the end the name leaves the set
 * and Changed fires, followed by Arrived or the offer to retry if the player had asked.
 */
#include "game/meta/decoration/album/AreaDownload.h"

#include "game/framework/Log.h"
#include "game/resources/DownloadComponent.h"
#include "game/resources/DownloadFailPanel.h"
#include "game/resources/FollowDownload.h"
#include "game/resources/NetworkUtil.h"
#include "game/ui/GameUIComponent.h"

COMPONENT(AreaDownload)

bool AreaDownload::Show(const std::string& newAreaName, bool mayDownload, bool isNext)
{
    OnRelease();
    areaName = newAreaName;
    const bool isOffered = mayDownload && !GameManager::Resource().IsHaveAsset(areaName);
    DownloadBtn->SetActive(isOffered);
    if (!isOffered)
        return false;
    FollowDownload(*this, areaName,
                   {.onUpdate = [this](float part) { OnDownloadUpdate(part); },
                    .onSuccess = [this] { OnDownloadSuccess(); },
                    .onFailure = [this] { OnDownloadFailure(); }});
    DownloadBtn->OnInit([this] { Download(); });
    // Both must hold: a name can be in the set while nothing is loading, and then the button has
    // to stay pressable.
    const bool isWaiting = IsWaitedFor() && GameManager::Download().IsDownloading(areaName);
    ShowWaiting(isWaiting);
    DownloadArrow->SetActive(isNext && !isWaiting);
    return true;
}

void AreaDownload::OnRelease()
{
    GiveBack();
    DownloadBtn->SetActive(false);
    DownloadArrow->SetActive(false);
    Downloading_Slider->SetActive(false);
}

void AreaDownload::ShowWaiting(bool isWaiting)
{
    DownloadBtn->SetInteractable(!isWaiting);
    DownloadBtn_UIEffect->SetSprite(isWaiting ? "Kit[btn_stone_m]" : "Kit[btn_leaf_m]");
    Download_Text->SetMaterialPreset(isWaiting ? MaterialPresetName::Btn_Grey : MaterialPresetName::Btn_Green);
    Downloading_Slider->SetActive(isWaiting);
    Downloading_Slider->SetValue(0);
    Downloading_Text->SetText("0%");
}

void AreaDownload::Download()
{
    if (NetworkUtil::IsNetwork())
        StartManualDownload();
    else
        OfferRetry();
}

// The retry asks the server itself: after a dead line the device counts as offline until somebody has answered.
void AreaDownload::OfferRetry()
{
    GameManager::UI().ShowUIForm<DownloadFailPanel>({.retry = WhileAlive(this, [this, name = areaName] {
                                                         // The page may show another area by the time the
                                                         // player answers, so the name from the failure is
                                                         // compared with the present one.
                                                         if (name == areaName && DownloadBtn->IsActiveInTree())
                                                             StartManualDownload();
                                                     })});
}

void AreaDownload::StartManualDownload()
{
    constexpr int BeforeWhatComesByItself = 100;
    // The name goes in before the request, since OnDownloadUpdate drops progress for names that
    // are not in the set.
    ManualDownloadNames->insert(areaName);
    GameManager::Download().AddPatiently(areaName, "Foreground", BeforeWhatComesByItself);
    DownloadArrow->SetActive(false);
    ShowWaiting(true);
}

void AreaDownload::OnDownloadUpdate(float part)
{
    if (!IsWaitedFor())
        return;
    Downloading_Slider->SetActive(true);
    Downloading_Slider->SetValue(part);
    // The cast cuts the fraction off: 0.456 shows as 45%, and 100% appears only when part reaches
    // 1.
    Downloading_Text->SetFormat("{0}%", static_cast<int>(part * 100));
}

void AreaDownload::OnDownloadSuccess()
{
    Log::Info("OnDownloadSuccess:" + areaName);
    // The wait ends before Changed, because its listeners may call Show again, which would still
    // find the name in the set.
    const bool wasWaitedFor = EndWait();
    Changed();
    if (wasWaitedFor)
        Arrived();
}

void AreaDownload::OnDownloadFailure()
{
    Log::Info("OnDownloadFailure:" + areaName);
    const bool wasWaitedFor = EndWait();
    Changed();
    if (wasWaitedFor)
        OfferRetry();
}

bool AreaDownload::EndWait()
{
    return ManualDownloadNames->erase(areaName) > 0;
}
