#include "game/ui/widgets/SnappingScrollRect.h"

#include "engine/scene/SceneObject.h"

COMPONENT(SnappingScrollRect)

void SnappingScrollRect::DragEnd(const PointerEvent& event)
{
    ScrollView::DragEnd(event);
    const auto ways = static_cast<float>(places - 1);
    ScrollTo({std::round(NormalizedPosition().x * ways) / ways, 1}, 0.15f).Ease(Ease::OutCubic);
}
