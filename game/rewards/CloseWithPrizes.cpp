#include "game/rewards/CloseWithPrizes.h"

#include "game/flow/ProcessComponent.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

void CloseWithPrizes(UIForm& form, RewardPanelType stage, const std::vector<ItemData>& prizes)
{
    OnceAction after = std::exchange(form.onHideCompleteAction, {});
    after += [step = GameManager::Process().CurrentProcessName()] { GameManager::Process().EndProcess(step); };
    form.SetHideAction(nullptr);
    GameManager::UI().HideUIForm(&form);
    RewardManager::Instance().ShowNeedGetRewards(stage, prizes, {.isGiven = true, .onGetRewardComplete = after});
}
