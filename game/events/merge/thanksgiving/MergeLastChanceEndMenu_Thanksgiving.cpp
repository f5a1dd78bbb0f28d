/*
 * Offers one of two buttons, depending on whether energy boxes are left, and chooses what follows
 * when it closes. The OK button leads back to the board; closing leads to the settlement, by way
 * of a last offer if there are boxes.
 */
#include "game/events/merge/thanksgiving/MergeLastChanceEndMenu_Thanksgiving.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/ui/GameUIComponent.h"

FORM(MergeLastChanceEndMenu_Thanksgiving)

void MergeLastChanceEndMenu_Thanksgiving::OnInit(const Value&)
{
    const bool hasBoxes = MergeModel::EnergyBoxes() > 0;
    m_OkButton->SetActive(hasBoxes);
    m_cuButton->SetActive(!hasBoxes);
    m_OkButton->OnInit([this] { GameManager::UI().HideUIForm(this, MergeEnding::OpenBoard); });
    m_cuButton->OnInit([this] { OnClose(); });
}

void MergeLastChanceEndMenu_Thanksgiving::OnClose()
{
    // Counted anew, not remembered from OnInit.
    if (MergeModel::EnergyBoxes() == 0)
        return GameManager::UI().HideUIForm(this, MergeEnding::Settle);
    // The offer opens only once this form is hidden, and the settlement is passed on to it.
    GameManager::UI().HideUIForm(this, [] {
        GameManager::UI().ShowUIForm(MergeManager::GetMergeMenuName("MergeLastChanceMenu"), nullptr,
                                     MergeEnding::Settle);
    });
}
