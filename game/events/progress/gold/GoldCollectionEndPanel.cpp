#include "game/events/progress/gold/GoldCollectionEndPanel.h"

#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/rewards/CloseWithPrizes.h"
#include "game/rewards/RewardManager.h"

FORM(GoldCollectionEndPanel)

namespace {

ARRIVAL_STEP(
    ShowGoldCollectionEndPanel,
    .play =
        [] { GameManager::Process().ShowUIForm(ProcessType::ShowGoldCollectionEndPanel, "GoldCollectionEndPanel"); },
    .isDue = [](ProcedureSkipType) { return GoldCollectionModel::Now().IsOver(); },
    .isOwed = [] { return GoldCollectionModel::Now().IsTimeUp() && GoldCollectionModel::Now().IsRewardDue(); })

REGISTER(LegacyRegistrar::LongAbsence, 50, GoldCollection, [] {
    if (GoldCollectionModel::Now().IsOver())
        RewardManager::Instance().AddNeedGetReward(GoldCollectionModel::Now().Settle());
})

} // namespace

void GoldCollectionEndPanel::OnInit(const Value& userData)
{
    EventPopup::OnInit(userData);
    text->SetTerm(GoldCollectionModel::Now().IsComplete() ? "Gold.EndPanelDes1" : "Gold.EndPanelDes2");
    rewards = GoldCollectionModel::Now().Settle();
    RewardManager::Instance().AddNeedGetReward(rewards);
    MapEntrance::BringAll();
}

void GoldCollectionEndPanel::OnClose()
{
    CloseWithPrizes(*this, RewardPanelType::DefaultRewardPanel, rewards);
}
