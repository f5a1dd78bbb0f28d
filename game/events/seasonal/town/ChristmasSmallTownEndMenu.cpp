#include "game/events/seasonal/town/ChristmasSmallTownEndMenu.h"

#include "game/events/seasonal/town/ChristmasSmallTownModel.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/rewards/CloseWithPrizes.h"
#include "game/rewards/RewardManager.h"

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
    CloseWithPrizes(*this, RewardPanelType::DefaultRewardPanel, gifts);
}
