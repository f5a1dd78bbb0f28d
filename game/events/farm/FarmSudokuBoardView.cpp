/*
 * Lays out one cell view for each place of a board and runs the animations that cover them all.
 * Plant has to come first: it sets the board pointer and fills cells in the order of CellAt, on
 * which Cell and ForEachCell rely. The waves give each bed a delay by its diagonal and then wait
 * by the clock, without asking the cells. Settle kills what still moves and sets the final values.
 */
#include "game/events/farm/FarmSudokuBoardView.h"

#include "game/events/farm/puzzle/FarmSudokuAnimalCatalog.h"
#include "game/ui/FillList.h"

#include <numeric>

COMPONENT(FarmSudokuBoardView)

template <class Visit> void FarmSudokuBoardView::ForEachCell(Visit visit) const
{
    for (size_t i = 0; i < cells.size(); ++i)
        visit(board->Level().CellAt(i), *cells[i]);
}

void FarmSudokuBoardView::Plant(const FarmSudokuBoard& newBoard, const Tapped& tapped)
{
    constexpr float Overlap = 2 / 65.0f; // of a bed with the next one
    board = &newBoard;
    cells.clear();
    const auto count = static_cast<float>(board->Size());
    const float side = boardRoot->Size().x;
    // The beds overlap count - 1 times and together fill side. With 5 beds and a side of 317, size
    // is 65, step 63 and first -126: the centres run from -126 to 126, and the outer edges lie at
    // 158.5 on both sides.
    const float size = side / (count - (count - 1) * Overlap);
    std::vector<size_t> places(board->States().size());
    std::iota(places.begin(), places.end(), size_t{0});
    FillList(*boardRoot, places, [&](FarmSudokuCellView& view, size_t place) {
        const FarmSudokuCellPos cell = board->Level().CellAt(place);
        const float step = size * (1 - Overlap), first = (size - side) / 2;
        view.SetPosition({first + step * static_cast<float>(cell.c), -first - step * static_cast<float>(cell.r)});
        view.Plant(board->Level().RegionAt(cell), (cell.r + cell.c) % 2 == 1, size);
        // The handler outlives this call, so it holds copies of both.
        view.TapTarget().OnClick([tapped, cell] { tapped(cell); });
        cells.emplace_back(view);
    });
    ForEachCell([this](FarmSudokuCellPos cell, FarmSudokuCellView&) { ShowFace(cell); });
    Settle();
}

void FarmSudokuBoardView::ShowFace(FarmSudokuCellPos cell) const
{
    Cell(cell).Show(board->At(cell), board->Level().AnimalAt(cell));
}

void FarmSudokuBoardView::ShowCardBacks()
{
    for (const Ref<FarmSudokuCellView>& cell : cells)
        cell->ShowCardBack();
}

std::vector<FarmSudokuAnimalView*> FarmSudokuBoardView::Animals() const
{
    std::vector<FarmSudokuAnimalView*> found;
    for (const Ref<FarmSudokuCellView>& cell : cells)
        if (FarmSudokuAnimalView* animal = cell->GetAnimalView())
            found.push_back(animal);
    return found;
}

Routine FarmSudokuBoardView::PlayBoardIntroReveal()
{
    constexpr float Apart = 0.045f, Pop = 0.25f;
    // On a 5 by 5 board the last diagonal is 8, which makes 8 * 0.045 + 0.25 = 0.61 seconds. Pop
    // has to match the time that PopIn takes in the cell.
    const float length = static_cast<float>(LastDiagonal()) * Apart + Pop;
    SetActive(true);
    BgImageRoot->SetAlpha(0);
    BgImageRoot->FadeTo(1, 0.55f * length);
    ForEachCell([this](FarmSudokuCellPos cell, FarmSudokuCellView& view) {
        view.PopIn(static_cast<float>(cell.c - cell.r + board->Size() - 1) * Apart);
    });
    co_await Seconds(length);
    Settle();
}

Routine FarmSudokuBoardView::PlayFlipAllToCardBacks()
{
    co_await Flip(0.133f, 0.053f, false, [this](FarmSudokuCellPos cell) { Cell(cell).ShowCardBack(); });
}

Routine FarmSudokuBoardView::PlayFlipAllToFace()
{
    co_await Flip(0.2f, 0.08f, true, [this](FarmSudokuCellPos cell) { ShowFace(cell); });
}

// Diagonal by diagonal, from the lower left corner or from the opposite one. Large boards hurry a little.
Routine FarmSudokuBoardView::Flip(float seconds, float apart, bool isRising,
                                  std::function<void(FarmSudokuCellPos cell)> swap)
{
    const float largeness = static_cast<float>(board->Size() - FarmSudokuAnimalCatalog::BoardSizeMin) / 4;
    // A board four wider than the smallest has largeness 1 and takes 0.85 of the time; the
    // smallest takes all of it.
    const float hurry = 1 - 0.15f * largeness * largeness;
    Settle();
    ForEachCell([&](FarmSudokuCellPos cell, FarmSudokuCellView& view) {
        // Rising, the lower left bed has c - r = 1 - Size and so no delay; falling, that goes for
        // the upper right one.
        const int along = isRising ? cell.c - cell.r : cell.r - cell.c;
        const float delay = static_cast<float>(along + board->Size() - 1) * apart * hurry;
        view.PlayFlipSwap(delay, seconds * hurry, [swap, cell] { swap(cell); });
    });
    // Settle kills a flip that is still running, and a swap that has not come yet with it. So the
    // wait covers the delay and the turn of the last bed, with 0.05 to spare.
    co_await Seconds((static_cast<float>(LastDiagonal()) * apart + seconds) * hurry + 0.05f);
    Settle();
}

Routine FarmSudokuBoardView::PlayBoardSizeBounce()
{
    const float usual = Scale().x;
    co_await ScaleTo(1.08f * usual, 0.14f);
    co_await ScaleTo(usual, 0.2f).Ease(Ease::OutBack);
}

void FarmSudokuBoardView::Settle()
{
    KillTweens();
    // Before the first Plant there is no board, and the scale for size 0 is asked for.
    SetScale(FarmSudokuAnimalCatalog::GetBoardVisualScale(board ? board->Size() : 0));
    BgImageRoot->KillTweens();
    BgImageRoot->SetAlpha(1);
    for (const Ref<FarmSudokuCellView>& cell : cells)
        cell->Settle();
}
