#include "game/events/merge/period/MergeEntrance.h"

#include "engine/scene/LayoutLook.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/MergeThemeAssets.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/flow/ProcedureMap.h"
#include "game/resources/NetworkUtil.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIExtension.h"

namespace {

bool IsThereAnEvent()
{
    return MergeManager::CheckMergeHasStarted() && !MergeSchedule::IsObsolete(MergeManager::Theme());
}

} // namespace

FORM(MergeEntrance)
MAP_ENTRANCE(MergeEntrance, 10, .side = MapEntrance::Left, .isOpen = IsThereAnEvent)

void MergeEntrance::OnInit(const Value& userData)
{
    SubscribeEvent(&MergeEntrance::OnBoxesChanged);
    SubscribeEvent(&MergeEntrance::OnDownloaded);
    SubscribeEvent(&MergeEntrance::OnDownloadFailed);
    awaited.clear(); // a level was played since the tap
    EventEntrance::OnInit(userData);
}

void MergeEntrance::Refresh()
{
    const std::string theme = ToText(MergeManager::Theme());
    ApplyLook(*this, theme);
    Hero->SetSkins({theme});
    const bool isOver = MergeManager::IsFarewellDue();
    endWaits = isOver && (endWaits || !NetworkUtil::IsNetwork());
    timer->SetActive(!isOver);
    finishBar->SetActive(isOver);
    if (!isOver)
        CountDownTo(MergeManager::EndTime());
    ShowBoxes();
}

// Those that the last level has earned count when they have flown in.
void MergeEntrance::ShowBoxes()
{
    const int boxes = MergeModel::EnergyBoxes() - MergeModel::Instance().Data.mergeEnergyBoxLevelCollectNum;
    m_WarningSign->SetActive(boxes > 0 && !MergeManager::IsOver());
    m_NumText->SetNumber(boxes);
}

// Who is at the board then hears of it when leaving, and who is offline by a tap or on the next return to the map.
void MergeEntrance::OnUpdate(float, float)
{
    const bool isOver = finishBar->IsActive() && !endWaits;
    TellEnd(isOver && !MergeManager::IsAtBoard(), ProcessType::ShowMergeEndProcess);
}

void MergeEntrance::OnButtonClick()
{
    const bool isMissing = IsThereAnEvent() && !MergeManager::CanUseMergeUI() && !MergeManager::ShouldSettleUnseen();
    isMissing ? FetchPictures() : Open();
}

void MergeEntrance::Open()
{
    if (MergeManager::IsFarewellDue())
        MergeEnding::Begin();
    else if (MergeManager::CheckMergeHasStarted()) // and has not been settled by the tap before this one
        GameManager::UI().ShowUIForm(MergeManager::GetMergeMenuName("MergeMainMenu"));
}

// --- Its pictures

void MergeEntrance::FetchPictures()
{
    constexpr int BeforeAllOthers = 100;
    button->SetInteractable(false);
    awaited = MergeThemeAssets::GetGroupName(MergeManager::Theme());
    MergeThemeAssets::RequestDownload(MergeManager::Theme(), "Foreground", BeforeAllOthers);
}

// By then the player may be busy with something else.
void MergeEntrance::OnDownloaded(const DownloadSuccessEventArgs& e)
{
    if (EndWait(e.DownloadKey) && MergeManager::CanUseMergeUI() && ProcedureMap::IsUncovered())
        Open();
}

void MergeEntrance::OnDownloadFailed(const DownloadFailureEventArgs& e)
{
    if (EndWait(e.DownloadKey))
        UIExtension::ShowWeakHint("Download.Download failed");
}

bool MergeEntrance::EndWait(const std::string& download)
{
    if (awaited.empty() || download != awaited)
        return false;
    awaited.clear();
    button->SetInteractable(true);
    return true;
}

void MergeEntrance::FlyReward()
{
    MergeModel& model = MergeModel::Instance();
    if (MergeManager::CanUseMergeUI())
        FlyIn(MergeManager::GetEntranceFlySpriteName(), model, model.Data.mergeEnergyBoxLevelCollectNum);
}
