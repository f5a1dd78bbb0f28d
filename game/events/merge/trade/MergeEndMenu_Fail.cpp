/*
 * Closing hides the form and hands over the settlement as what comes next.
 */
#include "game/events/merge/trade/MergeEndMenu_Fail.h"

#include "game/events/merge/period/MergeEnding.h"
#include "game/ui/GameUIComponent.h"

FORM(MergeEndMenu_Fail)

void MergeEndMenu_Fail::OnClose()
{
    GameManager::UI().HideUIForm(this, MergeEnding::Settle);
}
