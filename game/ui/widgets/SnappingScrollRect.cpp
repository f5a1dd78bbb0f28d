#include "engine/scene/SceneObject.h"
#include "engine/ui/ScrollView.h"

// A strip of things beside each other that never stands between two of them: where the finger leaves it, it goes to the
// nearest of its places. They lie at equal distances from one end to the other.
class SnappingScrollRect : public ScrollView {
public:
    void DragEnd(const PointerEvent& event) override;

private:
    int places = 2;

    FIELDS(SnappingScrollRect, ScrollView, places)
};
COMPONENT(SnappingScrollRect)

void SnappingScrollRect::DragEnd(const PointerEvent& event)
{
    ScrollView::DragEnd(event);
    const auto ways = static_cast<float>(places - 1);
    ScrollTo({std::round(NormalizedPosition().x * ways) / ways, 1}, 0.15f).Ease(Ease::OutCubic);
}
