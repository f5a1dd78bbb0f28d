#pragma once

#include "game/meta/decoration/area/things/DecorationObjectPrefab_24_10.h"

// A burning thing: the fire is put out, what is left of it goes, and the new one grows in its place.
class DecorationObjectPrefab_31_1 : public DecorationObjectPrefab_24_10 {
public:
    void AnimateOldDecorationObjectPrefab(int index) override;
    float AnimateNewDecorationObjectPrefab(int index) override;

protected:
    void WhenPutOut(int index) override;

private:
    SceneObject& Furniture() const { return Look().Child(0); }

    FIELDS(DecorationObjectPrefab_31_1, DecorationObjectPrefab_24_10)
};
