/*
 * Picks which pause form to open and wires its two buttons, one to close the form and one to give
 * up. A level given up on goes either to the lava dungeon or to the fail panel.
 */
#include "game/level/lost/TotalGamePausePanel.h"

#include "game/data/overrides/LevelContinueSimplifyDebugOverride.h"
#include "game/level/lost/GameFailPanel.h"
#include "game/level/screen/LevelExit.h"
#include "game/ui/GameUIComponent.h"

FORM(TotalGamePausePanel)

bool TotalGamePausePanel::UseSimplePausePanel()
{
    return LevelContinueSimplifyDebugOverride::IsEnabled();
}

std::string TotalGamePausePanel::GetPauseUIName()
{
    if (std::string own = FormOfEvent(); !own.empty())
        return own;
    return UseSimplePausePanel() ? "TotalGamePausePanel_Simple" : "TotalGamePausePanel";
}

void TotalGamePausePanel::OnInit(const Value&)
{
    ContinuBtn->OnInit([this] { OnClose(); });
    QuitBtn->OnInit([this] { CloseBtnEvent(); });
    PrepareFailPanelData();
    ShowFailPanel();
}

void TotalGamePausePanel::GameFail()
{
    // The lava dungeon ends the level itself, so the form is hidden first and the fail panel is
    // not asked for.
    if (LevelExit::IsLavaDungeonOpen()) {
        GameManager::UI().HideUIForm(this);
        return LevelExit::EndLavaDungeon();
    }
    GameFailPanel::Ask(GameFailPanel::FromSettings, {}, this);
}
