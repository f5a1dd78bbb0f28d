/*
 * Turns the base list's single-cell lines into lines of several cells, by answering how many stand
 * in a line and where each one stands across it.
 */
#include "game/ui/widgets/LoopScrollView.h"

// The same with several cells in each line.
class GridScrollView : public LoopScrollView {
public:
    float SpacingX() const { return spacingX; }
    void SetSpacingX(float newSpacing) { Lay(spacingX, newSpacing); }
    float SpacingY() const { return Spacing(); }
    void SetSpacingY(float newSpacing) { SetSpacing(newSpacing); }

protected:
    int CellsInLine() const override { return columns; }
    float PlaceInLine(int index) const override;

private:
    int columns = 3;
    float cellWidth = 100; // across the list
    float spacingX = 0;

    FIELDS(GridScrollView, LoopScrollView, columns, cellWidth, spacingX)
};
COMPONENT(GridScrollView)

float GridScrollView::PlaceInLine(int index) const
{
    // The remainder is the column, counted from the middle of the line: 3 columns give -1, 0 and
    // 1, and 4 give -1.5 to 1.5.
    const auto fromMiddle = static_cast<float>(index % columns) - static_cast<float>(columns - 1) / 2;
    return fromMiddle * (cellWidth + spacingX);
}
