#pragma once

#include "game/meta/decoration/area/AreaOfThings.h"
#include "game/meta/decoration/area/things/AnimSlot.h"

// A leaner area: its things and people move in numbered clips, which follow the number of things that are restored.
class NewDecorationArea : public AreaOfThings {
public:
    void ChangeAllDecorationObjectPrefabMaterial() override {}
    void ChangeAllDecorationObjectPrefabToNormalMaterial() override {}
    void FirstTimeDecorate(int positionFlag, bool isQuick, Action afterAnimOverride) override;
    void PlayCharacterAction() override {}

protected:
    std::vector<VariantObject*> Things() const override;
    void WhenAllAreThere() override;

private:
    int FinishedCount() const;
    void PlayAnim(int currentProgress);
    void PlayIdle(int currentProgress);
    template <class Play> void ForSlots(int currentProgress, Play play);

    std::vector<Ref<NewDecorationObject>> decorationObjects; // in the order of their rows
    std::vector<Ref<AnimSlot>> animSlots;

    FIELDS(NewDecorationArea, AreaOfThings, decorationObjects, animSlots)
};
