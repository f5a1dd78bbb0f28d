#pragma once

#include "engine/render/Graphic.h"

// Takes taps in the object's rectangle and draws nothing.
class TapArea : public Graphic {
protected:
    void FillMesh(Mesh&) override {}

    FIELDS(TapArea, Graphic)
};
