#pragma once

#include "engine/render/Image.h"

// An image of which only a half or a quarter is painted; the rest is its mirror image.
class SymmetricPatchImage : public Image {
public:
    INNER_ENUM(PatchMode, None = 0, MirrorHorizontal, MirrorVertical, MirrorQuarter)

    PatchMode SymmetricMode() const { return patchMode; }
    void SetSymmetricMode(PatchMode mode);

protected:
    void FillMesh(Mesh& mesh) override;

private:
    void AddPatch(Mesh& mesh, const Rect& place, bool isFlippedX, bool isFlippedY) const;

    PatchMode patchMode = PatchMode::None;

    FIELDS(SymmetricPatchImage, Image, patchMode)
};
