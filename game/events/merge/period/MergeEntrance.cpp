#include "game/events/merge/period/MergeEntrance.h"

#include "engine/scene/LayoutLook.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/ui/GameUIComponent.h"

FORM(MergeEntrance)
MAP_ENTRANCE(MergeEntrance, 10, .side = MapEntrance::Left, .isOpen = MergeManager::CanUseMergeUI)

void MergeEntrance::OnInit(const Value& userData)
{
    SubscribeEvent(&MergeEntrance::OnBoxesChanged);
    EventEntrance::OnInit(userData);
}

void MergeEntrance::Refresh()
{
    const std::string theme = ToText(MergeManager::Theme());
    ApplyLook(*this, theme);
    Hero->SetSkins({theme});
    const bool isOver = MergeManager::IsFarewellDue();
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

// Who is at the board then hears of it when leaving.
void MergeEntrance::OnUpdate(float, float)
{
    const bool isOver = finishBar->IsActive();
    const bool isAtBoard = isOver && GameManager::UI().IsShown(MergeManager::GetMergeMenuName("MergeMainMenu"));
    TellEnd(isOver && !isAtBoard, ProcessType::ShowMergeEndProcess);
}

void MergeEntrance::OnButtonClick()
{
    if (MergeManager::IsFarewellDue())
        MergeEnding::Begin();
    else if (MergeManager::CheckMergeHasStarted()) // and has not been settled by the tap before this one
        GameManager::UI().ShowUIForm(MergeManager::GetMergeMenuName("MergeMainMenu"));
}

void MergeEntrance::FlyReward()
{
    MergeModel& model = MergeModel::Instance();
    FlyIn(MergeManager::GetEntranceFlySpriteName(), model, model.Data.mergeEnergyBoxLevelCollectNum);
}
