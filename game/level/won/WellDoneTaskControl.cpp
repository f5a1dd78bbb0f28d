/*
 * Chooses one objective that was completed since a stored snapshot and shows it as a card that
 * slides down, waits and leaves. ShowAnim does nothing when Reached finds none; otherwise PlayAnim
 * records the showing, fills the card and runs the motion.
 */
#include "game/level/won/WellDoneTaskControl.h"

#include "game/framework/Analytics.h"
#include "game/framework/DataNodeComponent.h"
#include "game/framework/GameManager.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/progression/ObjectiveWords.h"
#include "game/ui/widgets/UICommonController.h"

#include <algorithm>

COMPONENT(WellDoneTaskControl)

void WellDoneTaskControl::ShowAnim()
{
    if (const ObjectiveData* objective = Reached())
        PlayAnim(*objective);
}

// Only the hardest one of those without a time limit: a day's objectives have their own places.
const ObjectiveData* WellDoneTaskControl::Reached()
{
    if (!ObjectiveComponent::CheckObjectiveUnlock())
        return nullptr;
    const auto before =
        GameManager::DataNode().GetData("NoCompleteObjectiveIds", ObjectiveComponent::DailyAndAllTime());
    ObjectiveComponent::Ids ids = GameManager::Objective().GetObjectiveCompleteIds(before).second;
    std::erase_if(ids, [](int id) { return HasNotified(id); });
    // The emptiness check has to come first, as the maximum of an empty range is undefined.
    // Difficulty is judged by the id alone: of 3, 7 and 12 the card tells of 12.
    return ids.empty() ? nullptr : DTAllTimeObjective::Get().GetData(std::ranges::max(ids));
}

void WellDoneTaskControl::PlayAnim(const ObjectiveData& objective)
{
    constexpr float ShownY = -130, StayDuration = 3, SlideOutDuration = 0.3f;
    Analytics::Record("Task_AllTime_FinishShow", {{"TaskId", objective.ID}});
    ObjectiveWords::Show(objective, *TaskController->Images.front(), *TaskController->GlyphicZorvLocalizes.front());
    // Kills a motion that still runs and puts the card back at HiddenY, so that two never pull at
    // it. The new one lasts 0.2 + 3 + 0.3 = 3.5 seconds.
    ClearAnim();
    Sequence()
        .Append(MoveYTo(ShownY, 0.2f).Ease(Ease::InSine))
        .Wait(StayDuration)
        .Append(MoveYTo(HiddenY, SlideOutDuration).Ease(Ease::InCubic))
        .OwnedBy(&ThisObject());
}

void WellDoneTaskControl::ClearAnim()
{
    KillTweens();
    SetPosition({0, HiddenY});
}
