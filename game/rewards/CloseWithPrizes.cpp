/*
 * Hides a form and hands its after-hide action to the reward show, so that it runs, and the
 * current process ends, when the rewards are complete.
 */
#include "game/rewards/CloseWithPrizes.h"

#include "game/flow/ProcessComponent.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

namespace {

Action Leave(UIForm& form)
{
    OnceAction after = std::exchange(form.onHideCompleteAction, {});
    // The name is taken now, since another step may be current when this runs.
    after += [step = GameManager::Process().CurrentProcessName()] { GameManager::Process().EndProcess(step); };
    form.SetHideAction(nullptr);
    GameManager::UI().HideUIForm(&form);
    return after;
}

} // namespace

void CloseWithPrizes(UIForm& form, RewardPanelType stage, const std::vector<ItemData>& prizes)
{
    const Action after = Leave(form);
    RewardManager::Instance().ShowNeedGetRewards(stage, prizes, {.isGiven = true, .onGetRewardComplete = after});
}

void CloseWithPrizes(UIForm& form, RewardPanelType stage, RewardShow show)
{
    show.onGetRewardComplete = Leave(form);
    RewardManager::Instance().ShowNeedGetRewards(stage, std::move(show));
}
