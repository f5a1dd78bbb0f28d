#include "game/flow/ArrivalHurry.h"

#include "game/flow/ProcedureMap.h"
#include "game/rewards/RewardManager.h"

namespace {

bool IsPlayerAsked()
{
    const RewardPanel* stage = RewardManager::Instance().GetRewardPanel();
    return !ProcedureMap::IsUncovered() || (stage && stage->IsAwaitingTap());
}

} // namespace

void ArrivalHurry::Update()
{
    if (IsPlayerAsked())
        End();
    else
        hurry.Update();
}
