/*
 * Shows a long list with just enough cells to cover the window. UpdateData stores the items,
 * MakeRoom sizes the content for all of them, and ShowCells works out the first visible line from
 * the scroll offset and gives each cell its item. Scrolling reaches ShowCells through Follow and
 * binds only cells whose index changes, while new data, measures or another selection bind them
 * all anew.
 */
#include "game/ui/widgets/LoopScrollView.h"

#include <algorithm>
#include <cmath>

COMPONENT(LoopScrollView)

void LoopScrollView::WhenCreated()
{
    Scroller().Scrolled.Add({this, &LoopScrollView::Follow});
    // The prefab is only the model for the clones, which ShowCells switches on one by one.
    cellPrefab->SetActive(false);
}

void LoopScrollView::WhenResized()
{
    Resize();
}

ScrollView& LoopScrollView::Scroller() const
{
    return *Get<ScrollView>();
}

// --- Items

void LoopScrollView::UpdateData(std::vector<int> newItems)
{
    items = std::move(newItems);
    Resize();
}

void LoopScrollView::UpdateData(std::vector<int> newItems, int index)
{
    items = std::move(newItems);
    MakeRoom(); // before any cell is shown: the first ones would only load their pictures
    Scroller().SetNormalizedPosition(PositionAt(OffsetOf(index, Alignment::Upper)));
    ShowCells(true);
}

void LoopScrollView::UpdateSelection(int index)
{
    if (std::exchange(context.SelectedIndex, index) != index)
        ShowCells(true);
}

void LoopScrollView::Lay(float& measure, float value)
{
    measure = value;
    Resize();
}

// --- Places. Everything is measured along the list, from its beginning.

float LoopScrollView::Window() const
{
    return IsHorizontal() ? Size().x : Size().y;
}

float LoopScrollView::Room() const
{
    const Vec2 content = Scroller().GetContent().Size();
    // Content shorter than the window gives 0, for which PositionAt tests before it divides.
    return std::max((IsHorizontal() ? content.x : content.y) - Window(), 0.0f);
}

float LoopScrollView::Offset() const
{
    const Vec2 position = Scroller().NormalizedPosition();
    // A vertical position is 1 at the top, so it is turned round: with a room of 1000, y = 0.75 is
    // an offset of 250.
    return Room() * (IsHorizontal() ? position.x : 1 - position.y);
}

Vec2 LoopScrollView::PositionAt(float offset) const
{
    const float part = Room() > 0 ? std::clamp(offset / Room(), 0.0f, 1.0f) : 0;
    return IsHorizontal() ? Vec2{part, 1} : Vec2{0, 1 - part};
}

float LoopScrollView::OffsetOf(int index, Alignment alignment) const
{
    const float start = paddingTop + static_cast<float>(index / CellsInLine()) * CellStep();
    // The alignment gives 0, 0.5 or 1: in a window of 900 with cells of 300, Middle leaves 300
    // before the cell and Lower 600.
    return start - (Window() - cellSize) * GetAlignment(alignment);
}

void LoopScrollView::Resize()
{
    MakeRoom();
    ShowCells(true);
}

void LoopScrollView::MakeRoom()
{
    // Rounds up, so that a last line that is not full gets its room too.
    const int lines = (DataCount() + CellsInLine() - 1) / CellsInLine();
    // No spacing follows the last line, and max keeps an empty list from counting a negative
    // length for it.
    const float length = paddingTop + paddingBottom + std::max(static_cast<float>(lines) * CellStep() - spacing, 0.0f);
    SceneObject& content = Scroller().GetContent();
    content.SetSize(IsHorizontal() ? Vec2{length, content.Size().y} : Vec2{content.Size().x, length});
}

void LoopScrollView::JumpTo(int index, Alignment alignment)
{
    UpdateSelection(index);
    Scroller().Stop();
    Scroller().SetNormalizedPosition(PositionAt(OffsetOf(index, alignment)));
    // UpdateSelection may have shown the cells at the old offset; this brings them to the new one.
    ShowCells(false);
}

void LoopScrollView::ScrollTo(int index, float duration, Ease easing, Alignment alignment)
{
    UpdateSelection(index);
    Scroller().ScrollTo(PositionAt(OffsetOf(index, alignment)), duration).Ease(easing);
}

// --- Cells

void LoopScrollView::ShowCells(bool bindsAnew)
{
    const int perLine = CellsInLine();
    // One line more than fits, as the first and the last can both be cut off: a window of 900 with
    // steps of 300 needs 4.
    const int lines = static_cast<int>(std::ceil(Window() / CellStep())) + 1;
    const int wanted = std::min(lines * perLine, DataCount());
    if (static_cast<int>(cells.size()) < wanted)
        bindsAnew = true; // they stand for others now
    while (static_cast<int>(cells.size()) < wanted) {
        LoopCell& cell = *cellPrefab->Clone(&Scroller().GetContent()).Get<LoopCell>();
        cells.emplace_back(&cell);
        // The list is set before Initialize, which may already ask for the Context.
        cell.list = this;
        cell.SetActive(true);
        cell.Initialize();
    }
    const int count = static_cast<int>(cells.size());
    // Stays at 0 while the offset is still within the padding or before the beginning.
    const int firstLine = std::max(static_cast<int>(std::floor((Offset() - paddingTop) / CellStep())), 0);
    // With 5 cells, going from items 0-4 to 1-5 binds only cell 0 anew, for item 5. Without cells
    // the loop does not run, so nothing is divided by 0.
    for (int i = firstLine * perLine; i < firstLine * perLine + count; ++i)
        ShowCell(*cells[static_cast<size_t>(i % count)], i, bindsAnew);
}

void LoopScrollView::ShowCell(LoopCell& cell, int index, bool bindsAnew)
{
    const bool isThere = index < DataCount();
    if (cell.IsActive() != isThere)
        cell.SetActive(isThere);
    if (!isThere) {
        // No item has the index -1, so the cell is bound again when one comes back to it.
        cell.index = -1;
        return;
    }
    const float middle = paddingTop + static_cast<float>(index / CellsInLine()) * CellStep() + cellSize / 2;
    if (std::exchange(cell.index, index) != index || bindsAnew) {
        // Anchored at the content's beginning, so that middle can be used as it is; downwards is
        // negative.
        const Vec2 start = IsHorizontal() ? Vec2{0, 0.5f} : Vec2{0.5f, 1};
        cell.SetAnchors(start, start);
        cell.SetPosition(IsHorizontal() ? Vec2{middle, PlaceInLine(index)} : Vec2{PlaceInLine(index), -middle});
        Guarded(Path(), [&] { cell.UpdateContent(items[static_cast<size_t>(index)]); });
    }
    // Told even when nothing is bound, since each scroll moves the cell within the window; 0.5 is
    // the window's middle.
    cell.UpdatePosition((middle - Offset()) / Window());
}
