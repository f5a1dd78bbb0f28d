#include "game/meta/decoration/area/NewDecorationArea.h"

#include "game/framework/AnviloUtility.h"
#include "game/meta/decoration/area/RestoringScreen.h"

COMPONENT(NewDecorationArea)

std::vector<VariantObject*> NewDecorationArea::Things() const
{
    std::vector<VariantObject*> things;
    for (const OptionalRef<NewDecorationObject>& thing : decorationObjects)
        things.push_back(&*thing);
    return things;
}

void NewDecorationArea::FirstTimeDecorate(int positionFlag, bool, Action afterAnimOverride)
{
    constexpr int Restored = 1, WithDressUp = 4;
    NewDecorationObject& thing = *decorationObjects.at(static_cast<size_t>(positionFlag));
    thing.AfterAnimPlay = afterAnimOverride ? std::move(afterAnimOverride) : [this, &thing] {
        RestoringScreen::PlayShinningFly(thing.UnlockBtnPosition());
        PlayAnimOfStep();
    };
    thing.LoadAsset(Restored, [&thing] { AnviloUtility::InvokeSafely(std::exchange(thing.AfterAnimPlay, nullptr)); });
    if (positionFlag == WithDressUp)
        decorationObjects[3]->ShowDressUpAnim();
    TellStarNum();
}
