#pragma once

#include "engine/scene/Component.h"

// Puts what its object shows at a place of its own in the drawing order.
class MeshRendererLayerChanger : public Component {
public:
    std::string sortingLayerName; // there is one order for all, so this is kept for those who ask
    int sortingOrder = 0;

protected:
    void WhenCreated() override;

    FIELDS(MeshRendererLayerChanger, Component, sortingLayerName, sortingOrder)
};
