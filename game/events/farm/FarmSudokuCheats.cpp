#include "game/data/PlayerDataComponent.h"
#include "game/events/farm/FarmSudokuForms.h"
#include "game/events/farm/FarmSudokuMenu.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/tools/cheats/Cheats.h"
#include "game/ui/GameUIComponent.h"

namespace {

using Farm = FarmSudokuTaskManager;

void ShowChange()
{
    FarmSudokuForms::RefreshMapEntrance();
    if (GameManager::UI().IsShown("FarmSudokuMenu"))
        GameManager::UI().GetUIForm<FarmSudokuMenu>()->Reload();
}

void GoToBoard(int activityLevel)
{
    Farm::Join();
    Farm::SkipTo(activityLevel);
    ShowChange();
}

} // namespace

CHEATS(Activity, {{.order = 60,
                   .name = "FarmBoard",
                   .label = "农场数独：跳到第 {0} 关",
                   .pressWith = GoToBoard,
                   .number = {.usual = [] { return Farm::ActivityLevel() + 1; }, .lowest = 1, .highest = 50}},
                  {61, "FarmWheat", "农场数独：添加小麦 10",
                   [] {
                       Farm::AddWheat(10);
                       ShowChange();
                   }},
                  {62, "FarmHints", "农场数独：添加提示 3",
                   [] {
                       GameManager::PlayerData().AddItemNum(TotalItemData::FarmSudoHint, 3);
                       ShowChange();
                   }},
                  {63, "Farm", CheatLabel::Switch(Farm::ActivityEnabled, "农场数独"), [] {
                       Farm::SetActivityEnabled(!Farm::ActivityEnabled());
                       ShowChange();
                   }}})
