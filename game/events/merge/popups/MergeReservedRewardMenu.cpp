#include "game/events/merge/popups/MergeReservedRewardMenu.h"

#include "game/ui/GameUIComponent.h"

FORM(MergeReservedRewardMenu)

void MergeReservedRewardMenu::OnInit(const Value& userData)
{
    MergeEndMenu::OnInit(userData);
    m_TipButton->OnInit([this] { GameManager::UI().ShowUIForm(NameIn(settlement.Theme, "MergeHowToPlayMenu")); });
}
