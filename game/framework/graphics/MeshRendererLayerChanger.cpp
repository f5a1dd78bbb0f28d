#include "game/framework/graphics/MeshRendererLayerChanger.h"

#include "engine/render/Canvas.h"
#include "engine/scene/SceneObject.h"

COMPONENT(MeshRendererLayerChanger)

void MeshRendererLayerChanger::WhenCreated()
{
    GetOrAdd<Canvas>().SetOrder(sortingOrder);
}
