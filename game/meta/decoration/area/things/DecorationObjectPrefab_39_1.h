#pragma once

#include "engine/render/Image.h"
#include "game/meta/decoration/area/things/DecorationObjectPrefab.h"

// A painting: the old one pales, the new one comes out of the white.
class DecorationObjectPrefab_39_1 : public DecorationObjectPrefab {
public:
    void AnimateOldDecorationObjectPrefab(int index) override;
    float AnimateNewDecorationObjectPrefab(int index) override;

private:
    Ref<Image> image;

    FIELDS(DecorationObjectPrefab_39_1, DecorationObjectPrefab, image)
};
