/*
 * Draws the current procedure and the state of the processes, asked of the GameManager anew at
 * each draw so that nothing here can go stale.
 */
#include "game/tools/debugger/windows/EnvironmentInformationWindow.h"

#include "game/flow/ProcessComponent.h"
#include "game/framework/GameManager.h"
#include "game/framework/ProcedureComponent.h"
#include "game/tools/gui/Gui.h"

void EnvironmentInformationWindow::OnDrawScrollableWindow()
{
    Gui::Label("<b>Environment Information</b>");
    Gui::Box([] {
        // Null while no procedure runs; the name is then shown empty.
        const ProcedureBase* procedure = GameManager::Procedure().CurrentProcedure();
        DrawItem("Current Procedure", std::string(procedure ? procedure->ProcedureName() : ""));
        DrawItem("Current Process", GameManager::Process().CurrentProcessName());
        DrawItem("Current Process Count", std::to_string(GameManager::Process().Count()));
    });
}
