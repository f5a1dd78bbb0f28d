#pragma once

#include "engine/core/Trimmed.h"
#include "game/framework/RemoteConfig.h"
#include "services/ads/AdTables.h"

// The places for ads of the chase's root and of its first stage.
struct IlarAdUnitRegistry {
    static std::string GetRootId(bool isRV)
    {
        const std::string remote =
            RemoteConfig::String(isRV ? "AdChase_RV_Root_AdUnitId" : "AdChase_Int_Root_AdUnitId", "");
        return Trimmed(remote).empty() ? CodeDefaultRootId(isRV) : remote;
    }
    static std::string CodeDefaultRootId(bool isRV)
    {
        return AdTables::Get().IdOf(isRV ? "iLarRoot_Rewarded" : "iLarRoot_Interstitial");
    }
    static std::string GetStage1Id(bool isRV, int level) // outside the ladder: that of the root
    {
        const AdTables::Ids& ids = Stage1Ids(isRV);
        return level >= 0 && level < static_cast<int>(ids.size()) ? ids[static_cast<size_t>(level)]
                                                                  : CodeDefaultRootId(isRV);
    }
    static bool IsStage1MapValid(bool isRV) // one for each rung
    {
        constexpr size_t Stage1LevelCount = 32;
        return Stage1Ids(isRV).size() == Stage1LevelCount;
    }

private:
    static const AdTables::Ids& Stage1Ids(bool isRV)
    {
        return AdTables::Get().IdsOf(isRV ? "iLarStage1_Rewarded" : "iLarStage1_Interstitial");
    }
};
