/*
 * Ties the two ways out of the form to what follows: the button opens the board again, closing
 * goes on with the ending.
 */
#include "game/events/merge/beach/MergeEndMenu_BeachAdventure.h"

#include "game/events/merge/period/MergeEnding.h"
#include "game/ui/GameUIComponent.h"

FORM(MergeEndMenu_BeachAdventure)

void MergeEndMenu_BeachAdventure::OnInit(const Value&)
{
    m_OkButton->OnInit([this] { GameManager::UI().HideUIForm(this, MergeEnding::OpenBoard); });
}

void MergeEndMenu_BeachAdventure::OnClose()
{
    GameManager::UI().HideUIForm(this, MergeEnding::GoOn);
}
