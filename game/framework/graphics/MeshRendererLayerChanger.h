#pragma once

#include "engine/scene/Component.h"

// Puts what its object shows at a place of its own in the drawing order.
class MeshRendererLayerChanger : public Component {
public:
    int sortingOrder = 0;

protected:
    void WhenCreated() override;

    FIELDS(MeshRendererLayerChanger, Component, sortingOrder)
};
