#include "game/events/merge/popups/MergeLastChanceEndMenu.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/ui/GameUIComponent.h"

FORM(MergeLastChanceEndMenu)

void MergeLastChanceEndMenu::OnInit(const Value&)
{
    m_OkButton->OnInit([this] { GameManager::UI().HideUIForm(this, MergeEnding::OpenBoard); });
    if (!m_cuButton)
        return;
    const bool hasBoxes = MergeModel::EnergyBoxes() > 0;
    m_OkButton->SetActive(hasBoxes);
    m_cuButton->SetActive(!hasBoxes);
    m_cuButton->OnInit([this] { OnClose(); });
}

void MergeLastChanceEndMenu::OnClose()
{
    GameManager::UI().HideUIForm(this, MergeEnding::GoOn);
}
