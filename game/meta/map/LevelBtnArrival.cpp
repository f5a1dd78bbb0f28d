/*
 * Plays the level button's part of an arrival: the new number if the level has changed, then the
 * streak. Without a map the step ends at once; otherwise finish is handed on to the streak's
 * animation.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/DataNodeComponent.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/ui/GameUIComponent.h"

// After a level the button brings its new number, and then what has become of the streak.
namespace {

void BringNewNumber()
{
    const auto finish = [] { GameManager::Process().EndProcess(ProcessType::MapLevelBtnUpdateAnim); };
    auto* map = GameManager::UI().GetUIForm<MapTopPanelManager>();
    if (!map)
        return finish();
    MapLevelBtn& button = map->LevelBtn();
    const auto showStreak = [&button, finish] { button.ShowRigformAnim(finish); };
    const int level = GameManager::PlayerData().NowLevel();
    // With no level noted, the current one serves as the default and the number isn't animated.
    if (GameManager::DataNode().GetData("NowLevel", level) == level)
        showStreak();
    else
        button.PlayLevelAnim(WhileAlive(&button, showStreak));
}

} // namespace

ARRIVAL_STEP(MapLevelBtnUpdateAnim, .play = BringNewNumber, .comesOffline = true, .afterLevel = 1000, .isMotion = true)
