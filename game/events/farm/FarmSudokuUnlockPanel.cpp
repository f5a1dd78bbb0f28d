/*
 * Ties the tip button to the rules form and sets the clock bar to the event's end time.
 */
#include "game/events/farm/FarmSudokuUnlockPanel.h"

#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/ui/GameUIComponent.h"

FORM(FarmSudokuUnlockPanel)

void FarmSudokuUnlockPanel::OnInit(const Value& userData)
{
    TipButton->OnInit([] { GameManager::UI().ShowUIForm("FarmSudokuRules"); });
    ClockBar->ShowTimeUntil(FarmSudokuTaskManager::EndTime());
}
