#include "game/ui/widgets/GridScrollView.h"

COMPONENT(GridScrollView)

float GridScrollView::PlaceInLine(int index) const
{
    const auto fromMiddle = static_cast<float>(index % columns) - static_cast<float>(columns - 1) / 2;
    return fromMiddle * (cellWidth + spacingX);
}
