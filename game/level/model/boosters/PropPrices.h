#pragma once

#include "engine/core/Enums.h"
#include "game/framework/TotalItemData.h"

#include <array>

// What a booster costs when the player has none, whether an advertisement buys it too, and what it costs to go on with
// a lost level.
namespace PlinketUtil {

// All boosters, in the order in which their prices are listed.
inline constexpr std::array Boosters{TotalItemType::Prop_AddOneStep, TotalItemType::Prop_Back, TotalItemType::Prop_Grab,
                                     TotalItemType::Prop_Absorb, TotalItemType::Prop_ChangePos};

int GetPropPriceCoinNum(const TotalItemData& type);
int GetContinuePriceCoinNum(int offer); // the first, second … of this level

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
