#include "engine/render/Image.h"

// Draws nothing and catches taps all the same.
class ClearImage : public Image {
protected:
    void FillMesh(Mesh&) override {}

    FIELDS(ClearImage, Image)
};
COMPONENT(ClearImage)
