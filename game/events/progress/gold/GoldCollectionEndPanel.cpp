#include "game/events/progress/gold/GoldCollectionEndPanel.h"

#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/meta/map/entrances/EventEntrance.h"
#include "game/rewards/RewardManager.h"

FORM(GoldCollectionEndPanel)

namespace {

void Settle()
{
    RewardManager::Instance().AddNeedGetReward(GoldCollectionModel::Now().Settle());
}

ARRIVAL_STEP(
    ShowGoldCollectionEndPanel,
    .play =
        [] { GameManager::Process().ShowUIForm(ProcessType::ShowGoldCollectionEndPanel, "GoldCollectionEndPanel"); },
    .isDue = [](ProcedureSkipType) { return GoldCollectionModel::Now().IsOver(); })

REGISTER(LegacyRegistrar::LongAbsence, 50, GoldCollection, [] {
    if (GoldCollectionModel::Now().IsOver())
        Settle();
})

} // namespace

void GoldCollectionEndPanel::OnInit(const Value& userData)
{
    EventPopup::OnInit(userData);
    text->SetTerm(GoldCollectionModel::Now().IsComplete() ? "Gold.EndPanelDes1" : "Gold.EndPanelDes2");
    Settle();
}

void GoldCollectionEndPanel::OnHide()
{
    if (auto* entrance = MapEntrance::Find("GoldCollectionEntrance"))
        entrance->OnResume();
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel);
}
