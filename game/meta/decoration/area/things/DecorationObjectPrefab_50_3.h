#pragma once

#include "game/meta/decoration/area/things/DecorationObjectPrefab.h"

// Something that comes sailing in from aside.
class DecorationObjectPrefab_50_3 : public DecorationObjectPrefab {
public:
    float AnimateNewDecorationObjectPrefab(int index) override;

private:
    Vec3 newStartPos;

    FIELDS(DecorationObjectPrefab_50_3, DecorationObjectPrefab, newStartPos)
};
