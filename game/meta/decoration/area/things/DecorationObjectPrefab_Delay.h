#pragma once

#include "game/meta/decoration/area/things/DecorationObjectPrefab.h"

// Something that waits until what it belongs to is there.
class DecorationObjectPrefab_Delay : public DecorationObjectPrefab {
public:
    void AnimateOldDecorationObjectPrefab(int index) override;
    float AnimateNewDecorationObjectPrefab(int index) override;

private:
    float delayTime = 0; // seconds

    FIELDS(DecorationObjectPrefab_Delay, DecorationObjectPrefab, delayTime)
};
