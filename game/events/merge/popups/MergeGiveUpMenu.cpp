#include "game/events/merge/popups/MergeGiveUpMenu.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/ui/GameUIComponent.h"

FORM(MergeGiveUpMenu)

void MergeGiveUpMenu::OnInit(const Value&)
{
    if (!wordsWithoutBoxes.empty() && MergeModel::EnergyBoxes() == 0) {
        Words->SetTerm(wordsWithoutBoxes);
        Boxes->SetSprite(pictureWithoutBoxes);
    }
    m_GiveUpButton->OnInit([this] { GameManager::UI().HideUIForm(this, MergeEnding::GiveUp); });
    m_MergeButton->OnInit([this] { GameManager::UI().HideUIForm(this, MergeEnding::OpenBoard); });
}

void MergeGiveUpMenu::OnClose()
{
    GameManager::UI().HideUIForm(this, MergeEnding::Postpone);
}
