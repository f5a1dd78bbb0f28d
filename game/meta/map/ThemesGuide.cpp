#include "game/data/PlayerDataComponent.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/meta/map/ButtonGuide.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/ui/GameUIComponent.h"

// Whoever has come far and never looked at the themes is shown once where they are.
namespace {

bool IsDue()
{
    constexpr int FarEnough = 60;
    const PlayerDataComponent& player = GameManager::PlayerData();
    return player.NowLevel() >= FarEnough && !player.IsClickChangeBGBtn() && !player.IsHasShowChangeBgGuide();
}

void EndStep()
{
    GameManager::Process().EndProcess(ProcessType::ShowChangeBgGuide);
}

// A tap on the button opens the themes, and the step ends when they are closed.
void EndUnlessTapped()
{
    if (GameManager::PlayerData().IsClickChangeBGBtn())
        GameManager::PlayerData().SetIsHasShowChangeBgGuide(true);
    else
        EndStep();
}

void ShowGuide()
{
    constexpr float Pause = 0.5f;
    GameManager::Task().AddDelayTriggerTask(Pause, [] {
        if (const auto* map = GameManager::UI().GetUIForm<MapTopPanelManager>())
            ShowButtonGuide(map->ChangeBgBtn(), "Setting.Tap here to access Scene and Tileset editing!",
                            EndUnlessTapped);
        else
            EndStep();
    });
}

ARRIVAL_STEP(
    ShowChangeBgGuide, .play = ShowGuide, .isDue = [](ProcedureSkipType) { return IsDue(); }, .afterLevel = 5.5)

} // namespace
