/*
 * Shows a newly paid thing by loading its restored look, and then lets either the caller's
 * override or the stars and the clip of the step follow.
 */
#include "game/framework/AnviloUtility.h"
#include "game/meta/decoration/area/AreaOfThings.h"
#include "game/meta/decoration/area/RestoringScreen.h"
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
COMPONENT(NewDecorationArea)

std::vector<VariantObject*> NewDecorationArea::Things() const
{
    // The order of the rows is kept, so a position means the same thing here as in
    // FirstTimeDecorate.
    std::vector<VariantObject*> things;
    for (const OptionalRef<NewDecorationObject>& thing : decorationObjects)
        things.push_back(&*thing);
    return things;
}

void NewDecorationArea::FirstTimeDecorate(int positionFlag, bool, Action afterAnimOverride)
{
    constexpr int Restored = 1, WithDressUp = 4;
    NewDecorationObject& thing = *decorationObjects.at(static_cast<size_t>(positionFlag));
    // This is set before loading, whose callback takes it out and runs it once. An override
    // replaces both the flying stars and the clip of the step.
    thing.AfterAnimPlay = afterAnimOverride ? std::move(afterAnimOverride) : [this, &thing] {
        RestoringScreen::PlayShinningFly(thing.UnlockBtnPosition());
        PlayAnimOfStep();
    };
    thing.LoadAsset(Restored, [&thing] { AnviloUtility::InvokeSafely(std::exchange(thing.AfterAnimPlay, nullptr)); });
    // Positions count from 0: with 4, the fifth thing loads its new look while the fourth, at
    // index 3, plays its dress-up.
    if (positionFlag == WithDressUp)
        decorationObjects[3]->ShowDressUpAnim();
    TellStarNum();
}
