#pragma once

#include "services/ads/AdTables.h"

#include <algorithm>

// The places for ads of CloudX: one for each rung of its price ladders.
struct CloudXChaseAdUnitRegistry {
    static std::string GetId(bool isRV, int level) // empty: there is none
    {
        const AdTables::Ids& ids = Ids(isRV);
        return level >= 0 && level < static_cast<int>(ids.size()) ? ids[static_cast<size_t>(level)] : "";
    }

    static bool IsMapValid(bool isRV) // else CloudX is not asked
    {
        constexpr size_t Stage3LevelCount = 32;
        const AdTables::Ids& ids = Ids(isRV);
        return ids.size() == Stage3LevelCount && std::ranges::none_of(ids, [](const std::string& id) {
                   return id.empty() || id.starts_with("TODO_CLOUDX_");
               });
    }

private:
    static const AdTables::Ids& Ids(bool isRV)
    {
        return AdTables::Get().IdsOf(isRV ? "CloudX_Rewarded" : "CloudX_Interstitial");
    }
};
