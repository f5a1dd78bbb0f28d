// When the farm speaks up by itself, on the map and around levels.

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/events/farm/FarmSudokuForms.h"
#include "game/events/farm/FarmSudokuModel.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/level/lost/LoseReward.h"
#include "game/level/model/PlinketPanelData.h"
#include "game/level/won/GameWellDonePanel_RewardsArea.h"
#include "game/level/won/WinBooking.h"

namespace {

using Farm = FarmSudokuTaskManager;

// Runs as the play action of ShowFarmSudokuAutoPop, once CanShowAutoPop has agreed. It notes the
// occasion with the task manager before the form is opened.
void OpenByItself()
{
    Farm::NoteSpokenUp();
    Analytics::Record("Viravova_Main_Lobby_Autopop",
                      {{"main_level", GameManager::PlayerData().NowLevel()}, {"props_count", Farm::Wheat()}});
    GameManager::Process().ShowUIForm(ProcessType::ShowFarmSudokuAutoPop, "FarmSudokuMenu");
}

// The four steps below leave the question of whether they are due to the task manager and ignore
// the skip type. They share a group and a rank, and differ in turn: 35 for the menu, 36 for the
// last chance, 37 for the start, 38 for the end. The end panel alone does not set canWait.
ARRIVAL_STEP(
    ShowFarmSudokuStartPanel, .form = "FarmSudokuStartPanel",
    .isDue = [](ProcedureSkipType) { return Farm::CanInvite(); }, .afterStart = 37.5, .canWait = true, .rank = 1,
    .group = "FarmSudoku", .turn = 37, .introducedAt = FarmSudokuTaskManager::UnlockLevel)
ARRIVAL_STEP(
    ShowFarmSudokuEndPanel,
    .play = [] { GameManager::Process().ShowUIForm(ProcessType::ShowFarmSudokuEndPanel, FarmSudokuForms::LastWord()); },
    .isDue = [](ProcedureSkipType) { return Farm::CurrentPhase() == Farm::Phase::Over; }, .afterStart = 38.5, .rank = 1,
    .group = "FarmSudoku", .turn = 38)
ARRIVAL_STEP(
    ShowFarmSudokuLastChancePanel, .form = "FarmSudokuLastChancePanel",
    .isDue = [](ProcedureSkipType) { return Farm::CanShowLastChance(); }, .afterStart = 36.5, .canWait = true,
    .rank = 1, .group = "FarmSudoku", .turn = 36, .isQuestion = true)
ARRIVAL_STEP(
    ShowFarmSudokuAutoPop, .play = OpenByItself, .isDue = [](ProcedureSkipType) { return Farm::CanShowAutoPop(); },
    .afterStart = 35.5, .canWait = true, .rank = 1, .group = "FarmSudoku", .turn = 35)

// --- Levels

REGISTER(WinBooking::Witnesses, 40, FarmSudoku, [](const PlinketPanelData& level) {
    // Difficulty is looked up by RealLevel, but the first win by LevelNum; the two numbers are not
    // interchangeable here.
    Farm::OnMainLevelWin(DTLevelUtil::GetLevelHard(level.RealLevel), LevelFirstWinUtil::IsFirstWin(level.LevelNum));
})

REGISTER(GameWellDonePanel_RewardsArea::OfEvents, 40, FarmSudoku, [](int difficulty) {
    // The wheat gathered in the level also decides about the reward: with 0 gathered both numbers
    // are 0, otherwise the first is the reward for the difficulty.
    const int wheat = FarmSudokuModel::Instance().Data.levelCollectNum;
    return WinReward{"FarmSudoWheat", wheat > 0 ? Farm::GetMainLevelWheatReward(difficulty) : 0, wheat};
})

LOSE_REWARD(80, FarmSudokuLosePanel, []() -> std::optional<LoseReward> {
    // An empty answer means that the farm has nothing to show among the losses.
    if (!Farm::PaysForLevels())
        return {};
    // No level is handed in here, unlike at a win, so the difficulty comes from the player's
    // current one.
    const int difficulty = DTLevelUtil::GetLevelHard(GameManager::PlayerData().RealLevel());
    return LoseReward{std::to_string(Farm::GetMainLevelWheatReward(difficulty)), "FarmSudoWheat", "",
                      "LoseReward.{0}Wheat{1}"};
})

} // namespace
