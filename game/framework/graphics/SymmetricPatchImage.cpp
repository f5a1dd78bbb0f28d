/*
 * Builds a whole image out of a sprite that holds a half or a quarter of it. FillMesh divides the
 * rect into two or four equal places, and AddPatch puts the sprite into each, flipped where needed
 * so that the painted edges meet in the middle. A change of mode asks for a redraw.
 */
#include "game/framework/graphics/SymmetricPatchImage.h"

COMPONENT(SymmetricPatchImage)

void SymmetricPatchImage::SetSymmetricMode(PatchMode mode)
{
    if (std::exchange(patchMode, mode) != mode)
        Redraw();
}

void SymmetricPatchImage::FillMesh(Mesh& mesh)
{
    // Without a mode or a sprite there is nothing to mirror, and AddPatch relies on the sprite
    // being there.
    if (patchMode == PatchMode::None || !GetSprite())
        return Image::FillMesh(mesh);
    mesh.Use(GetSprite()->texture.get());
    Rect whole = LocalRect();
    // MirrorVertical stacks two patches, MirrorHorizontal sets them side by side, and
    // MirrorQuarter does both.
    int columns = patchMode == PatchMode::MirrorVertical ? 1 : 2;
    int rows = patchMode == PatchMode::MirrorHorizontal ? 1 : 2;
    float width = whole.width / static_cast<float>(columns);
    float height = whole.height / static_cast<float>(rows);
    for (int row = 0; row < rows; ++row) // the painted part is the left one at the top
        for (int column = 0; column < columns; ++column)
            AddPatch(mesh,
                     {whole.x + width * static_cast<float>(column), whole.Top() - height * static_cast<float>(row + 1),
                      width, height},
                     column == 1, row == 1);
}

void SymmetricPatchImage::AddPatch(Mesh& mesh, const Rect& place, bool isFlippedX, bool isFlippedY) const
{
    constexpr uint32_t White = 0xffffffff;
    const SpriteData& sprite = *GetSprite();
    const Rect& uv = sprite.uv;
    // Scales a point of the sprite to the patch and mirrors it there. At x = 20 of a sprite 100
    // wide, a patch 50 wide has the point 10 from its left edge, or 40 when flipped.
    auto corner = [&](float x, float y) { // of the sprite's pixels, in its own units
        Vec2 part{x / sprite.size.x, y / sprite.size.y};
        return Vec2{place.x + (isFlippedX ? 1 - part.x : part.x) * place.width,
                    place.y + (isFlippedY ? 1 - part.y : part.y) * place.height};
    };
    // Only the trimmed part gets a quad, but it is measured against the full size, so empty
    // margins keep their share of the place.
    const Rect& pixels = sprite.trimmed;
    // The texture's y runs against the mesh's: the lower corners take uv.Top(). Flipping moves the
    // corners and leaves the uv as it is.
    mesh.AddQuad({{corner(pixels.x, pixels.y), {uv.x, uv.Top()}, White},
                  {corner(pixels.x, pixels.Top()), {uv.x, uv.y}, White},
                  {corner(pixels.Right(), pixels.Top()), {uv.Right(), uv.y}, White},
                  {corner(pixels.Right(), pixels.y), {uv.Right(), uv.Top()}, White}});
}
