#pragma once

#include "engine/render/Graphic.h"

// Reworks the mesh of the graphic on the same object: gradients, curves, outlines. Several work in their order.
class MeshEffect : public Component {
public:
    virtual void Modify(Mesh& mesh, const Rect& rect) = 0;

protected:
    void RedrawGraphic();
    void WhenEnabled() override { RedrawGraphic(); }
    void WhenDisabled() override { RedrawGraphic(); }

    FIELDS(MeshEffect, Component)
};
