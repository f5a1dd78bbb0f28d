/*
 * Hides the card before it runs the callback, which may be empty.
 */
#include "game/level/lost/BaseGameFailPanel.h"

void BaseGameFailPanel::CloseFailPanel(const Action& finishAction)
{
    SetActive(false);
    if (finishAction)
        finishAction();
}
