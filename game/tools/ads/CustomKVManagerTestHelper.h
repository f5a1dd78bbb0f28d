#pragma once

#include "game/ads/admob/CustomKVManager.h"

#include <map>
#include <string>

// Puts all that is known of ads' prices back to the beginning, and sets up ladders of a test's own.
struct CustomKVManagerTestHelper {
    static void ResetAll();
    static void ResetCustomKVManager() { CustomKVManager::Reset(); }
    static void ResetFirebaseAdsJsonUtil();
    static const CustomKVManager::Ladder& GetPrivateGroups(bool isRV)
    {
        return CustomKVManager::SelectGroups(isRV, KvGroupSet::Default);
    }
    static void SeedILar2TargetEcpm(bool isRV, const std::map<std::string, float>& targets); // by value
    static KVGroup InvokeGetCustomKVGroup(bool isRV, int indexOffset)
    {
        return CustomKVManager::GetCustomKVGroup(isRV, indexOffset, KvGroupSet::Default);
    }
};
