/*
 * Plays the steps between a solved board and the next one as coroutines. Celebrate flips the
 * cards, shows the banner, advances the bar and ends with a stage reward if one is pending;
 * ReloadBoard waits for a new board, plants it and turns it face up. Each animation is awaited, so
 * that the next begins only after it. Init has to run first, since the steps work on the
 * references it stores.
 */
#include "game/events/farm/FarmSudokuWinFlow.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/common/ShowPrizes.h"
#include "game/events/farm/FarmSudoAnimalRewardPanel.h"
#include "game/events/farm/FarmSudokuFinalChestRewardPanel.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/framework/Analytics.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(FarmSudokuWinFlow)

namespace {

std::string FormatRewards(const std::vector<ItemData>& rewards)
{
    constexpr size_t Longest = 100; // that can be reported
    std::string text;
    for (const ItemData& item : rewards)
        text += (text.empty() ? "" : ",") + item.type.ToString() + "*" + std::to_string(item.num);
    // Entries look like a*5,b*2, and the cut at 100 characters may fall inside one.
    return text.substr(0, Longest);
}

// Wheat that is left may last beyond the weekend.
int DaysSinceSaturday()
{
    const DateTime sunday = FarmSudokuTaskManager::EndTime().Date();
    // The end date itself counts as 1: when that is a Sunday, the Tuesday after gives 2 + 1 = 3,
    // the Saturday before gives 0, and earlier days are held at 0.
    return std::max(0, static_cast<int>((DateTime::Today() - sunday).TotalDays()) + 1);
}

} // namespace

void FarmSudokuWinFlow::Init(FarmSudokuBoardController& newBoard, FarmSudokuProgressBar& newProgress,
                             SceneObject& newWinBanner)
{
    board = newBoard;
    progress = newProgress;
    winBanner = newWinBanner;
    winBanner->SetActive(false);
}

Routine FarmSudokuWinFlow::Celebrate(int clearedLevel)
{
    constexpr float WinBannerSeconds = 1;
    AnviloUtility::PlayerVibrator(EVibatorType::Success);
    co_await board->View().PlayFlipAllToCardBacks();
    winBanner->SetActive(true);
    SoundExtension::PlayAudio("SFX_Level_Praise");
    co_await Seconds(WinBannerSeconds);
    winBanner->SetActive(false);
    co_await progress->PlayAdvanceAfterClear(clearedLevel);
    co_await ShowPendingStageReward();
}

Routine FarmSudokuWinFlow::ShowPendingStageReward()
{
    // The row goes by reference into a coroutine that may read it after an await, so it has to
    // stay in place until then.
    if (const FarmSudokuRewardRow* stage = FarmSudokuTaskManager::PendingStage())
        co_await (stage->IsFinalChest() ? PlayFinalChestFlow(*stage) : PlayStageAnimalRewardFlow(*stage));
}

Routine FarmSudokuWinFlow::PlayStageAnimalRewardFlow(const FarmSudokuRewardRow& stage)
{
    const auto dress = [animal = stage.AnimalId()] {
        if (auto* panel = RewardManager::Instance().GetRewardPanel<FarmSudoAnimalRewardPanel>())
            panel->SetAnimal(animal);
    };
    // The stage is taken while the arguments are built, thus before the panel shows anything.
    co_await ShowPrizes(RewardPanelType::FarmSudoAnimalRewardPanel, FarmSudokuTaskManager::TakeStageReward(),
                        {.onCreatePanelSuccess = dress});
    Analytics::Record("Viravova_Unlock_Claim", {{"activity_level", stage.stage}});
    co_await progress->MorphPrize();
}

Routine FarmSudokuWinFlow::PlayFinalChestFlow(const FarmSudokuRewardRow& stage)
{
    // Kept as text in the coroutine, so that the claim event can report it without reading the row
    // again.
    const std::string rewards = FormatRewards(stage.Rewards());
    Analytics::Record("Viravova_Grand_Chest_Show",
                      {{"main_level", GameManager::PlayerData().NowLevel()}, {"total_time_days", DaysSinceSaturday()}});
    const auto lend = [box = Ref<SceneObject>(progress->RewardBox())] {
        auto* panel = RewardManager::Instance().GetRewardPanel<FarmSudokuFinalChestRewardPanel>();
        if (!panel || !box)
            return;
        // The panel gets the place of the box first; the box on the bar vanishes only when the
        // panel's show callback runs.
        panel->TakeChestFrom(box->WorldPosition());
        panel->SetOnShowCallback([box] { box->SetActive(false); });
    };
    co_await ShowPrizes(RewardPanelType::FarmSudokuFinalChestRewardPanel, FarmSudokuTaskManager::TakeStageReward(),
                        {.onCreatePanelSuccess = lend});
    Analytics::Record("Viravova_Grand_Chest_Claim", {{"rewards", rewards}});
}

Routine FarmSudokuWinFlow::ReloadBoard()
{
    // Read before the new board can replace the old one. Without a board it is 0, so any real size
    // counts as a change and plays the bounce.
    const int sizeBefore = board->HasBoard() ? board->Board().Size() : 0;
    co_await Until([this] { return board->TryPrepare(); });
    board->Plant();
    board->View().ShowCardBacks();
    if (board->Board().Size() != sizeBefore)
        co_await board->View().PlayBoardSizeBounce();
    co_await board->View().PlayFlipAllToFace();
}
