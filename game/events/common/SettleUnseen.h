#pragma once

#include "game/rewards/RewardManager.h"

// Pays what an event owes that ended while the player was away for days, without a farewell:
//
//     REGISTER(LegacyRegistrar::LongAbsence, 50, GoldCollection, SettleUnseen<GoldCollectionModel>)
template <class Event> void SettleUnseen()
{
    if (Event::Now().IsOver())
        RewardManager::Instance().AddNeedGetReward(Event::Now().Settle());
}
