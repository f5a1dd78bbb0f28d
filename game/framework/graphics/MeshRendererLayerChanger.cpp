#include "engine/render/Canvas.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

// Puts what its object shows at a place of its own in the drawing order.
class MeshRendererLayerChanger : public Component {
public:
    int sortingOrder = 0;

protected:
    void WhenCreated() override;

    FIELDS(MeshRendererLayerChanger, Component, sortingOrder)
};
COMPONENT(MeshRendererLayerChanger)

void MeshRendererLayerChanger::WhenCreated()
{
    GetOrAdd<Canvas>().SetOrder(sortingOrder);
}
