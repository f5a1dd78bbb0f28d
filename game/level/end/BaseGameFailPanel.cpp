/*
 * Hides the card first, then runs the callback if there is one.
 */
#include "game/level/end/BaseGameFailPanel.h"

void BaseGameFailPanel::CloseFailPanel(const Action& finishAction)
{
    SetActive(false);
    if (finishAction)
        finishAction();
}
