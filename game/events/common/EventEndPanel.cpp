/*
 * Settles the event and books its prizes while opening; closing then just shows what was booked,
 * from the same list.
 */
#include "game/events/common/EventEndPanel.h"

#include "game/rewards/CloseWithPrizes.h"
#include "game/rewards/RewardManager.h"

void EventEndPanel::OnInit(const Value& userData)
{
    EventPopup::OnInit(userData);
    prizes = Settle();
    RewardManager::Instance().AddNeedGetReward(prizes);
}

void EventEndPanel::OnClose()
{
    CloseWithPrizes(*this, RewardPanelType::DefaultRewardPanel, prizes);
}
