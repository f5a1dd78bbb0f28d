#include "game/events/seasonal/town/ChristmasSmallTownEndMenu.h"

#include "game/events/seasonal/town/ChristmasSmallTownModel.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

FORM(ChristmasSmallTownEndMenu)

void ChristmasSmallTownEndMenu::OnInit(const Value& userData)
{
    gifts.clear();
    if (!ChristmasSmallTownModel::Now().IsOver())
        return;
    gifts = ChristmasSmallTownModel::Now().Settle();
    RewardManager::Instance().AddNeedGetReward(gifts);
    MapEntrance::BringAll();
}

void ChristmasSmallTownEndMenu::OnClose()
{
    const Action after = std::exchange(onHideCompleteAction, {});
    GameManager::UI().HideUIForm(this);
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, gifts,
                                                 {.isGiven = true, .onGetRewardComplete = after});
}
