#pragma once

#include "engine/render/Graphic.h"
#include "engine/render/Sprite.h"

// Light and dark squares that fill its rectangle. While a board comes down there are more of them below. Whether a
// square is light depends on its layer, so that each keeps its colour on the way.
class Checkerboard : public Graphic {
public:
    void Show(int newTopLayer, int newRowsBelow = 0);

protected:
    void FillMesh(Mesh& mesh) override;

private:
    void AddSquares(Mesh& mesh, const Sprite& square, int parity) const;

    Sprite light;
    Sprite dark;
    float squareSize = 180;
    int topLayer = 0;
    int rowsBelow = 0;

    FIELDS(Checkerboard, Graphic, light, dark, squareSize)
};
