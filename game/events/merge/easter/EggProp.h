#pragma once

#include "game/events/merge/board/Prop.h"
#include "game/events/merge/easter/EasterPrizes.h"

// An egg: a tap turns it into points for presents. Those that have been merged count for more.
class EggProp : public Prop {
public:
    void OnClick() override;
    void AddWorth(PropWorth& worth) const override; // the presents that it would still have completed
    bool WaitsForTap() const override;              // also where there is no room for anything else
    const std::vector<const DREasterReward*>& Filled() const { return filled; } // the presents that it has completed

private:
    std::vector<const DREasterReward*> filled;
};
