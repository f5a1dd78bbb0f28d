/*
 * Registers the cheats that give wheat and hints, move the player to another board or stage,
 * restart the weekend and switch the event on or off. Each changes the data first and then brings
 * the farm's menu up to date: ShowStock refreshes just the numbers on it, ShowChange reloads it
 * because the board itself may be another one.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/events/farm/FarmSudokuMenu.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/framework/Cheats.h"
#include "game/framework/Log.h"
#include "game/ui/GameUIComponent.h"

namespace {

using Farm = FarmSudokuTaskManager;

void ShowChange()
{
    if (GameManager::UI().IsShown("FarmSudokuMenu"))
        GameManager::UI().GetUIForm<FarmSudokuMenu>()->Reload();
}

void ShowStock()
{
    // The menu may not be there, as cheats can be used from elsewhere.
    if (auto* farm = GameManager::UI().GetUIForm<FarmSudokuMenu>())
        farm->RefreshHud();
}

void GoToBoard(int activityLevel)
{
    // Joining comes before the jump, so that the cheat also works for a player who has not started
    // yet.
    Farm::Join();
    Farm::SkipTo(activityLevel);
    ShowChange();
    // The level is read back from the manager, so the log tells where the player has really
    // landed.
    const FarmSudokuRewardRow& stage = FarmSudokuRewardCatalog::GetStageByActivityLevel(Farm::ActivityLevel());
    Log::Info("农场数独进度→Lv={0} stageIdx={1} prog={2}", Farm::ActivityLevel(), stage.index,
              stage.Solved(Farm::ActivityLevel()));
}

void GoToNextStage()
{
    // The row's stage serves as an activity level here: if it is 5, the player goes to level 6.
    GoToBoard(FarmSudokuRewardCatalog::GetStageByActivityLevel(Farm::ActivityLevel()).stage + 1);
}

} // namespace

CHEATS(Resource, {{90, "FarmWheat", "添加农场数独麦穗 10",
                   [] {
                       Farm::AddWheat(10);
                       ShowStock();
                   }},
                  {100, "FarmNextBoard", "农场数独进度 +1", [] { GoToBoard(Farm::ActivityLevel() + 1); }},
                  {110, "FarmNextStage", "农场数独 Stage +1", GoToNextStage},
                  {.order = 111,
                   .name = "FarmBoard",
                   .label = "农场数独：跳到第 {0} 关",
                   .pressWith = GoToBoard,
                   .number = {.usual = Farm::ActivityLevel, .lowest = 1, .highest = Farm::MaxActivityLevel}},
                  {112, "FarmHints", "农场数独：添加提示 3",
                   [] {
                       GameManager::PlayerData().AddItemNum(TotalItemData::FarmSudoHint, 3);
                       ShowStock();
                   }},
                  {113, "FarmAgain", "农场数独：本周末重新开始",
                   [] {
                       Farm::OnReset(true);
                       ShowChange();
                   }},
                  {120, "Farm", CheatLabel::Switch(Farm::ActivityEnabled, "农场数独活动"), [] {
                       Farm::SetActivityEnabled(!Farm::ActivityEnabled());
                       ShowChange();
                       // Asked again after the switch, so this logs the new state.
                       Log::Info("农场数独活动 → {0}", Farm::ActivityEnabled() ? "开" : "关");
                   }}})
