#include "game/flow/ArrivalHurry.h"

#include "engine/core/Clock.h"
#include "engine/ui/Pointer.h"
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
    else if (Pointer::Get().WentDown())
        SetHurrying(true);
}

void ArrivalHurry::End()
{
    SetHurrying(false);
}

void ArrivalHurry::SetHurrying(bool is)
{
    constexpr float Hurried = 4; // as on the panel of a won level
    if (is != isHurrying)
        Clock::Get().SetScale(is ? Hurried : 1);
    isHurrying = is;
}
