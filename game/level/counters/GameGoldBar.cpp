/*
 * Shows or hides both numbers of the gold count together.
 */
#include "game/level/counters/GameGoldBar.h"

FORM(GameGoldBar)

void GameGoldBar::SetCountTextsVisible(bool visible)
{
    currentText->SetActive(visible);
    totalText->SetActive(visible);
}
