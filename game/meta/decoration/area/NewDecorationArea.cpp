#include "game/meta/decoration/area/NewDecorationArea.h"

#include "game/framework/AnviloUtility.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/decoration/area/RestoringScreen.h"

COMPONENT(NewDecorationArea)

std::vector<VariantObject*> NewDecorationArea::Things() const
{
    std::vector<VariantObject*> things;
    for (const Ref<NewDecorationObject>& thing : decorationObjects)
        things.push_back(&*thing);
    return things;
}

void NewDecorationArea::WhenAllAreThere()
{
    for (const Ref<AnimSlot>& slot : animSlots)
        slot->Gather(decorationObjects);
    if (FinishedCount() > 0)
        PlayIdle(FinishedCount());
    else
        PlayAnim(0);
}

int NewDecorationArea::FinishedCount() const
{
    return DecorationModel::Instance().GetTargetAreaFinishedDecorationCount(areaId);
}

void NewDecorationArea::FirstTimeDecorate(int positionFlag, bool, Action afterAnimOverride)
{
    constexpr int Restored = 1, WithDressUp = 4;
    NewDecorationObject& thing = *decorationObjects.at(static_cast<size_t>(positionFlag));
    thing.AfterAnimPlay = afterAnimOverride ? std::move(afterAnimOverride) : [this, &thing] {
        RestoringScreen::PlayShinningFly(thing.UnlockBtnPosition());
        PlayAnim(FinishedCount());
    };
    thing.LoadAsset(Restored, [&thing] { AnviloUtility::InvokeSafely(std::exchange(thing.AfterAnimPlay, nullptr)); });
    if (positionFlag == WithDressUp)
        decorationObjects[3]->ShowDressUpAnim();
    TellStarNum();
}

// The first clips of an area are those of slot 4.
template <class Play> void NewDecorationArea::ForSlots(int currentProgress, Play play)
{
    constexpr int First = 4;
    for (const Ref<AnimSlot>& slot : animSlots)
        if (slot->Index() == currentProgress + First)
            play(*slot);
}

void NewDecorationArea::PlayAnim(int currentProgress)
{
    ForSlots(currentProgress, [](AnimSlot& slot) { slot.PlayAnim(); });
}

void NewDecorationArea::PlayIdle(int currentProgress)
{
    ForSlots(currentProgress, [](AnimSlot& slot) { slot.PlayIdleAnim(); });
}
