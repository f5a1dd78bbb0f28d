#include "engine/render/Canvas.h"

// A star on its way, with the light it leaves behind. What it flies over differs from screen to screen.
class StarFlyObject : public Component {
public:
    void SetMapFlyLayer() { SetLayers(19); }
    void SetDecorationFlyLayer() { SetLayers(24); }
    void SetGameSettlementFlyLayer() { SetLayers(34); }

private:
    void SetLayers(int star);

    Ref<Canvas> starCanvas;
    Ref<Canvas> ps; // sparks
    Ref<Canvas> tr; // its trail

    FIELDS(StarFlyObject, Component, starCanvas, ps, tr)
};
COMPONENT(StarFlyObject)

void StarFlyObject::SetLayers(int star)
{
    starCanvas->SetOrder(star);
    ps->SetOrder(star - 1);
    tr->SetOrder(star - 2);
}
