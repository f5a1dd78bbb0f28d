/*
 * Adds two script steps that tap beds on the open farm board. Both run TapBeds, which waits before
 * each tap until the board takes input, looks up in the level where animals hide, and taps the
 * first unexplored bed of the wanted kind.
 */
#include "engine/platform/Engine.h"
#include "engine/platform/Script.h"
#include "game/events/farm/FarmSudokuBoardController.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"

// Steps for scripts that play on the farm:
//
//     animals 3     finds so many, or all that are left
//     misses 2      looks into so many beds where nobody is
namespace {

FarmSudokuBoardController& BoardAtRest(Engine& engine)
{
    // At 0.02 seconds a turn this waits about 6 seconds. A farm menu that is not open is not
    // waited for: that throws at once.
    constexpr int Patience = 300;
    const UIForm* farm = GameManager::UI().GetUIForm("FarmSudokuMenu");
    auto* board = farm ? farm->GetBelow<FarmSudokuBoardController>() : nullptr;
    for (int i = 0; board && board->InputLocked() && i < Patience; ++i)
        Script("wait 0.02").Play(engine);
    if (!board || board->InputLocked())
        throw std::runtime_error("nobody can be looked for");
    return *board;
}

void TapBeds(Engine& engine, const std::string& count, bool hidesAnimal)
{
    // Without a count there are at most 100 rounds, and a solved board ends them sooner.
    for (int left = count.empty() ? 100 : std::stoi(count); left > 0; --left) {
        FarmSudokuBoardController& controller = BoardAtRest(engine);
        const FarmSudokuBoard& board = controller.Board();
        const auto cells = board.States();
        for (size_t i = 0; i < cells.size(); ++i)
            if (const FarmSudokuCellPos cell = board.Level().CellAt(i);
                board.IsUnexplored(cell) && board.Level().HidesAnimal(cell) == hidesAnimal) {
                Finger::Tap(controller.View().Cell(cell));
                // One tap a round, because the board may lock its input after it and has to come
                // to rest first.
                break;
            }
        Script("wait 0.1").Play(engine);
        if (board.IsSolved())
            return;
    }
}

const Registration animals =
    Script::OwnSteps.Add(0, "animals", [](Engine& engine, const std::string& count) { TapBeds(engine, count, true); });
const Registration misses =
    Script::OwnSteps.Add(0, "misses", [](Engine& engine, const std::string& count) { TapBeds(engine, count, false); });

} // namespace
