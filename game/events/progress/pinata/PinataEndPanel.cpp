#include "game/events/progress/pinata/PinataEndPanel.h"

#include "game/events/progress/pinata/PinataModel.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/rewards/CloseWithPrizes.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/FillList.h"
#include "game/ui/widgets/ItemSlot.h"

FORM(PinataEndPanel)

void PinataEndPanel::OnInit(const Value& userData)
{
    rewards = PinataModel::Now().Settle();
    RewardManager::Instance().AddNeedGetReward(rewards);
    textArea->SetActive(rewards.empty());
    rewardArea->SetActive(!rewards.empty());
    FillList(*slotRoot, rewards, [](ItemSlot& slot, const ItemData& item) { slot.OnInit(item.type, item.num); });
    MapEntrance::BringAll();
}

void PinataEndPanel::OnClose()
{
    CloseWithPrizes(*this, RewardPanelType::DefaultRewardPanel, rewards);
}
