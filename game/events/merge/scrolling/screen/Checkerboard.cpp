/*
 * Draws the squares as quads in two passes, light and dark, each filling every other column of a
 * row. Show sets the layer of the top row and the extra rows below, then asks for a redraw.
 */
#include "game/events/merge/scrolling/screen/Checkerboard.h"

#include <cmath>

COMPONENT(Checkerboard)

void Checkerboard::Show(int newTopLayer, int newRowsBelow)
{
    topLayer = newTopLayer;
    rowsBelow = newRowsBelow;
    Redraw();
}

void Checkerboard::FillMesh(Mesh& mesh)
{
    AddSquares(mesh, light, 0);
    AddSquares(mesh, dark, 1);
}

void Checkerboard::AddSquares(Mesh& mesh, const Sprite& square, int parity) const
{
    constexpr uint32_t White = 0xffffffff;
    if (!square)
        return;
    const Rect area = LocalRect();
    // Rounded, so that a width of 1259.9 with squares of 180 still gives 7 columns.
    const int cols = static_cast<int>(std::lround(area.width / squareSize));
    const int rows = rowsBelow + static_cast<int>(std::lround(area.height / squareSize));
    // A picture larger than its square sticks out evenly: 200 on 180 starts 10 further left and
    // lower.
    const Vec2 edge = (square->size - Vec2{squareSize, squareSize}) / 2;
    mesh.Use(square->texture.get());
    // With top layer 3, light starts at column 1 in row 0. When the top layer is 2, layer 3 is row
    // 1 and light still starts at 1.
    for (int row = 0; row < rows; ++row)
        for (int col = (topLayer + row + parity) & 1; col < cols; col += 2)
            mesh.AddQuad({area.x + squareSize * static_cast<float>(col) - edge.x + square->trimmed.x,
                          area.Top() - squareSize * static_cast<float>(row + 1) - edge.y + square->trimmed.y,
                          square->trimmed.width, square->trimmed.height},
                         square->uv, White);
}
