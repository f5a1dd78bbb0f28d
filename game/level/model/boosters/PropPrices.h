#pragma once

#include "engine/core/Enums.h"
#include "game/framework/TotalItemData.h"

// What a booster costs when the player has none, and whether an advertisement buys it too.
namespace PlinketUtil {

int GetPropPriceCoinNum(const TotalItemData& type);

} // namespace PlinketUtil

// Hold: the player has some. Ad: one can be had for an advertisement. Buy: for coins only.
ENUM(PropAdState, Hold, Ad, Buy)

struct PropAdStateResolver {
    static PropAdState Resolve(int count, bool featureOn, int dailyTotal, int dailyLimit, int levelTotal,
                               int levelLimit, bool adLoaded)
    {
        if (count > 0)
            return PropAdState::Hold;
        const bool isAllowed = featureOn && adLoaded && dailyTotal < dailyLimit && levelTotal < levelLimit;
        return isAllowed ? PropAdState::Ad : PropAdState::Buy;
    }
};
