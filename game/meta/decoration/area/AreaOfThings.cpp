/*
 * Loads the things of an area side by side and keeps its figures in step with the restoration.
 * InitArea gives each thing its place and state and counts their answers; the last answer lets the
 * slots gather the things, starts the right clip and calls onFinished. Later clips follow the
 * finished count in DecorationModel, so that must be up to date before PlayAnimOfStep.
 */
#include "game/meta/decoration/area/AreaOfThings.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/meta/decoration/DecorationModel.h"

void AreaOfThings::InitArea(Action onFinished)
{
    const std::vector<VariantObject*> things = Things();
    // With three things the count starts at 4. Things that answer within OnInit can bring it down
    // to 1 at most, so the end is not reached before the loop is through. An area without things
    // finishes right here.
    totalWaitingInitObjectCount = things.size() + 1; // the last one is this call itself
    const Action countDown = WhileAlive(this, [this, onFinished = std::move(onFinished)] {
        if (--totalWaitingInitObjectCount > 0)
            return;
        WhenAllAreThere();
        AnviloUtility::InvokeSafely(onFinished);
    });
    for (size_t i = 0; i < things.size(); ++i) {
        const int index = static_cast<int>(i);
        things[i]->SetPlace(areaId, index + 1);
        things[i]->OnInit(DecorationModel::Instance().GetTargetDecorationType(areaId, index), countDown);
    }
    countDown();
}

void AreaOfThings::WhenAllAreThere()
{
    for (const OptionalRef<AnimSlot>& slot : animSlots)
        slot->Gather(Things());
    // An area that is already begun opens with the idle clip of its step; an untouched one plays
    // the full clip.
    if (FinishedCount() > 0)
        ForSlots(FinishedCount(), [](AnimSlot& slot) { slot.PlayIdleAnim(); });
    else
        PlayAnimOfStep();
}

void AreaOfThings::PlayAnimOfStep()
{
    ForSlots(FinishedCount(), [](AnimSlot& slot) { slot.PlayAnim(); });
}

int AreaOfThings::FinishedCount() const
{
    return DecorationModel::Instance().GetTargetAreaFinishedDecorationCount(areaId);
}

// The first clips of an area are those of slot 4.
template <class Play> void AreaOfThings::ForSlots(int currentProgress, Play play)
{
    // With 3 things finished, the slot with index 7 plays and the others stop.
    constexpr int First = 4;
    for (const OptionalRef<AnimSlot>& slot : animSlots)
        if (slot->Index() == currentProgress + First)
            play(*slot);
        else
            slot->Stop();
}

void AreaOfThings::OnRelease()
{
    for (VariantObject* thing : Things())
        thing->OnRelease();
}

std::vector<Vec3> AreaOfThings::GetAllObjectPosition() const
{
    std::vector<Vec3> positions;
    for (const VariantObject* thing : Things())
        positions.push_back(thing->UnlockBtnPosition());
    return positions;
}

void AreaOfThings::TellStarNum()
{
    GameManager::Event().Fire(nullptr, StarNumRefreshEventArgs::Create());
}
