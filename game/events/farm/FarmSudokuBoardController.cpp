/*
 * Runs one board of the farm puzzle from loading to the win. TryPrepare finds or makes the board,
 * Plant puts it on screen, and BeginPlay opens it for taps. A tap goes through HandleClick to
 * RevealCell, which changes and records the board first and then starts the routines that show it.
 * Those routines share isMarking as a lock on input, and Rest stops them and clears the locks.
 */
#include "game/events/farm/FarmSudokuBoardController.h"

#include "engine/core/Clock.h"
#include "game/events/farm/FarmSudokuAudio.h"
#include "game/events/farm/FarmSudokuBoardProgress.h"
#include "game/events/farm/FarmSudokuLevelFactory.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/events/farm/puzzle/FarmSudokuAnimalCatalog.h"
#include "game/framework/Analytics.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Dice.h"
#include "game/framework/Log.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/saves/PlayerPrefsPro.h"

#include <cmath>

COMPONENT(FarmSudokuBoardController)

bool FarmSudokuBoardController::IsCurrent() const
{
    // A solved board does not count, nor does one whose saved copy is gone, even if the level
    // number still matches.
    return board && sessionActivityLevel == FarmSudokuTaskManager::ActivityLevel() && !board->IsSolved() &&
           FarmSudokuBoardProgress::HasSaveFor(sessionActivityLevel); // it may be of another weekend
}

bool FarmSudokuBoardController::TryPrepare()
{
    if (IsCurrent())
        return true;
    const int activityLevel = FarmSudokuTaskManager::ActivityLevel();
    std::optional<FarmSudokuBoard> next = FarmSudokuBoardProgress::TryLoad(activityLevel);
    if (!next) {
        // Nothing has been changed yet, so the caller can simply ask again later.
        if (!FarmSudokuLevelFactory::IsReady(activityLevel))
            return false;
        std::optional<FarmSudokuLevelData> made = FarmSudokuLevelFactory::Create(activityLevel);
        if (!made) {
            Log::Error("FarmSudoku: 无合法关卡，保留原棋盘。");
            // The answer is true here too, with board and number left as they were; HasBoard tells
            // whether there is one.
            return true;
        }
        next.emplace(*std::move(made));
    }
    // Board and number change together and are saved at once, since IsCurrent looks for all three.
    board = std::move(next);
    sessionActivityLevel = activityLevel;
    FarmSudokuBoardProgress::Save(sessionActivityLevel, *board);
    return true;
}

void FarmSudokuBoardController::Plant()
{
    // Routines of the last board must end before its beds are replaced, as they hold on to cells
    // and animals in the view.
    Rest();
    View().Plant(*board, [this](FarmSudokuCellPos cell) { HandleClick(cell); });
}

void FarmSudokuBoardController::BeginPlay()
{
    isPlaying = true;
    idleSeconds = 0;
    moves = 0;
    startTime = Clock::Get().RealTime();
    Analytics::Record("Viravova_Level_Start", {{"activity_level", sessionActivityLevel}});
    // The next level is prepared while this one is played, so that TryPrepare need not wait for it
    // later. The last level has no successor.
    if (sessionActivityLevel < FarmSudokuTaskManager::MaxActivityLevel)
        FarmSudokuLevelFactory::Warm(sessionActivityLevel + 1);
}

void FarmSudokuBoardController::Rest()
{
    StopRoutines();
    // A routine stopped halfway cannot release its own lock, so the flags are cleared here.
    isPlaying = isMarking = isHintOnItsWay = false;
    hintTarget.reset();
    HidePraise();
}

// --- Taps

void FarmSudokuBoardController::HandleClick(FarmSudokuCellPos cell)
{
    // This comes before InputLocked, so the hinted cell answers even while other input is locked.
    // Taps elsewhere are dropped until it is revealed.
    if (hintTarget)
        return hintTarget == cell ? RevealHintTarget() : void();
    if (InputLocked())
        return;
    NotifyPlayerInteract();
    if (FarmSudokuAnimalView* animal = View().Cell(cell).GetAnimalView())
        return animal->PlayLookAround();
    if (!board->IsUnexplored(cell))
        return;
    // Wheat is taken last, after animals and explored beds have been sorted out, so that tapping
    // those costs nothing.
    if (!FarmSudokuTaskManager::TryConsumeWheat())
        return onWheatEmpty();
    onWheatChanged();
    RevealCell(cell);
}

void FarmSudokuBoardController::RevealHintTarget()
{
    // The hint is cleared before anything else runs, so the callbacks already find HasHint false.
    // No wheat is taken on this way.
    const FarmSudokuCellPos target = *std::exchange(hintTarget, std::nullopt);
    FarmSudokuTaskManager::HintIsTaken();
    onHintTaken();
    RevealCell(target);
}

void FarmSudokuBoardController::RevealCell(FarmSudokuCellPos cell)
{
    ++moves;
    NotifyPlayerInteract();
    const FarmSudokuBoard::Look look = board->Reveal(cell);
    // A solved board is committed as a cleared level instead of being saved as progress.
    if (board->IsSolved())
        FarmSudokuTaskManager::CommitSudokuLevelClearData();
    else
        FarmSudokuBoardProgress::Save(sessionActivityLevel, *board);
    if (look.isFound)
        Start(ShowFound(cell, look));
    else
        ShowMiss(cell);
    onCellRevealed(cell);
    if (board->IsSolved())
        PlayerPrefsPro::SaveImmediate(); // who is interrupted now might come back when the weekend is over
}

void FarmSudokuBoardController::MarkRedXNoCoin(FarmSudokuCellPos cell)
{
    // Beds that hide an animal are refused, so the Reveal below can only be a miss. It does not
    // add to moves either.
    if (!board || !board->Level().Contains(cell) || !board->IsUnexplored(cell) || board->Level().HidesAnimal(cell))
        return;
    board->Reveal(cell);
    FarmSudokuBoardProgress::Save(sessionActivityLevel, *board);
    ShowMiss(cell);
}

// --- What is seen of it

Routine FarmSudokuBoardController::ShowFound(FarmSudokuCellPos cell, FarmSudokuBoard::Look look)
{
    constexpr float GrayXWaveTargetSeconds = 0.56f;
    // Holds back taps while the rings spread. After the last animal it stays set until Rest, so a
    // solved board takes no more taps.
    isMarking = true;
    // The whole sum is booked before the first coin flies: seven beds ruled out earn 7 now, and
    // MarkRings then sends seven coins one by one.
    coinFlyer->Earn(static_cast<int>(look.ruledOut.size()));
    AnviloUtility::PlayerVibrator(EVibatorType::Short);
    FarmSudokuCellView& bed = View().Cell(cell);
    Tween leap = bed.Reveal(board->Level().AnimalAt(cell));
    if (!look.praise.empty() && !board->IsSolved()) // then there is greater praise
        Start(PraiseAfter(leap, cell, look.praise));
    LetSomebodyLookAround(bed.GetAnimalView());
    co_await MarkRings(cell, look.ruledOut, GrayXWaveTargetSeconds, true);
    if (!board->IsSolved()) {
        isMarking = false;
        co_return;
    }
    co_await leap;
    // The leap may end before the greeting does, and the level is not reported as cleared until
    // the clip is back to idle.
    co_await Until([&bed] { return !bed.GetAnimalView()->IsBusy(); });
    HidePraise();
    ReportWin();
    onLevelCleared(sessionActivityLevel);
}

void FarmSudokuBoardController::ShowMiss(FarmSudokuCellPos cell)
{
    View().Cell(cell).Mark(FarmSudokuBoard::Missed);
    AnviloUtility::PlayerVibrator(EVibatorType::Medium);
    FarmSudokuAudio::PlayRedX();
    for (FarmSudokuAnimalView* animal : View().Animals())
        animal->PlayShakeHead();
}

// Ring by ring, as a stone makes them in water. However many there are, it takes about that long.
Routine FarmSudokuBoardController::MarkRings(FarmSudokuCellPos middle, std::vector<FarmSudokuCellPos> cells,
                                             float seconds, bool isPaid)
{
    constexpr float Quickest = 0.05f, Slowest = 0.18f;
    if (cells.empty())
        co_return;
    // The cells must come sorted by ring, nearest first. With rings 1 to 8 there are 7 steps, and
    // 0.56 seconds make 0.08 each. Rings 1 to 3 would give 0.28, which is cut to 0.18. A single
    // ring counts as one step, which avoids dividing by zero.
    const int steps = std::max(1, cells.back().RingRound(middle) - cells.front().RingRound(middle));
    const float apart = std::clamp(seconds / static_cast<float>(steps), Quickest, Slowest);
    for (size_t i = 0; i < cells.size(); ++i) {
        if (i > 0 && cells[i].RingRound(middle) > cells[i - 1].RingRound(middle))
            co_await Seconds(apart);
        FarmSudokuCellView& bed = View().Cell(cells[i]);
        bed.Mark(FarmSudokuBoard::RuledOut);
        if (isPaid)
            coinFlyer->FlyFrom(bed);
    }
}

Routine FarmSudokuBoardController::CoWaveHintSpotlightGrayX(FarmSudokuCellPos target)
{
    constexpr float HintGrayXWaveTargetSeconds = 0.5f;
    // The board is changed and saved before the first mark is shown, so an interrupted wave loses
    // nothing.
    const std::vector<FarmSudokuCellPos> ruledOut = board->RuleOutRound(target);
    FarmSudokuBoardProgress::Save(sessionActivityLevel, *board);
    co_await MarkRings(target, ruledOut, HintGrayXWaveTargetSeconds, false);
}

// Over its head, as far as there is room, and in place of the last word. Smaller boards have larger beds, and larger
// words.
Routine FarmSudokuBoardController::PraiseAfter(Tween leap, FarmSudokuCellPos cell, std::string term)
{
    co_await leap;
    constexpr float HoldSeconds = 1.15f, Usual = 0.85f, Margin = 16;
    const FarmSudokuCellView& bed = View().Cell(cell);
    const Vec3 head = bed.ToWorld() * Vec2(0, 0.32f * bed.Size().y);
    // A board of half the largest size doubles this factor, and the view's scale is then taken
    // relative to that of the largest board.
    const float scale = Usual * static_cast<float>(FarmSudokuAnimalCatalog::BoardSizeMax) /
                        static_cast<float>(board->Size()) * View().Scale().x /
                        FarmSudokuAnimalCatalog::GetBoardVisualScale(FarmSudokuAnimalCatalog::BoardSizeMax);
    Effects::Show("FarmSudokuPraiseFx", HoldSeconds, head, coinFlyer.Get(), [=, this](SceneObject& praise) {
        // The effect may hand back the very object that showed the last word; hiding it then would
        // hide the new praise as well.
        if (lastPraise.Get() != &praise)
            HidePraise();
        lastPraise = praise;
        auto* word = praise.GetBelow<LocalizedText>(true);
        word->SetTerm(term);
        // Half of the free width, less the margin: a word 400 wide at scale 0.85 on a layer of
        // 1000 may stray 314 from the middle. The term is set first, because the width depends on
        // it.
        const float farthest = (coinFlyer->Size().x - scale * word->Size().x) / 2 - Margin;
        praise.SetScale(scale);
        praise.SetPosition({std::clamp(praise.Position().x, -farthest, farthest), praise.Position().y});
        praise.GetBelow<Puppet>(true)->SetClip("active");
    });
    FarmSudokuAudio::PlayPraise();
}

void FarmSudokuBoardController::HidePraise()
{
    if (lastPraise)
        lastPraise->SetActive(false);
}

void FarmSudokuBoardController::LetSomebodyLookAround(const FarmSudokuAnimalView* but)
{
    std::vector<FarmSudokuAnimalView*> animals = View().Animals();
    // Leaves out the animal that was just found, as it is busy greeting. The default null leaves
    // out nobody.
    std::erase(animals, but);
    if (!animals.empty())
        Dice().Choose(animals)->PlayLookAround();
}

void FarmSudokuBoardController::EachFrame()
{
    constexpr float AnimalIdleLookAroundSeconds = 5;
    idleSeconds += Clock::Get().UnscaledDelta();
    // Idle time goes on counting while input is locked, so a glance that fell due meanwhile comes
    // in the first frame after the lock.
    if (idleSeconds < AnimalIdleLookAroundSeconds || InputLocked())
        return;
    idleSeconds = 0;
    LetSomebodyLookAround();
}

void FarmSudokuBoardController::ReportWin()
{
    // Moves and time count from BeginPlay, so a board resumed from a save reports just the last
    // stretch. Hinted reveals are among the moves.
    Analytics::Record("Viravova_Level_Win",
                      {{"activity_level", sessionActivityLevel},
                       {"moves_count", moves},
                       {"time_spent_sec", static_cast<int>(std::lrint(Clock::Get().RealTime() - startTime))}});
}
