#pragma once

#include "game/meta/decoration/area/AreaOfThings.h"
#include "game/meta/decoration/area/things/NewDecorationObject.h"

// A leaner area, without light, words and voices: its things and people only move in the clips of the restoration's
// steps.
class NewDecorationArea : public AreaOfThings {
public:
    void ChangeAllDecorationObjectPrefabMaterial() override {}
    void ChangeAllDecorationObjectPrefabToNormalMaterial() override {}
    void FirstTimeDecorate(int positionFlag, bool isQuick, Action afterAnimOverride) override;
    void PlayCharacterAction() override {}

protected:
    std::vector<VariantObject*> Things() const override;

private:
    std::vector<OptionalRef<NewDecorationObject>> decorationObjects; // in the order of their rows

    FIELDS(NewDecorationArea, AreaOfThings, decorationObjects)
};
