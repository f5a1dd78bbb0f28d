#pragma once

#include "game/events/merge/board/Prop.h"

// Coins: a tap takes them. The smallest are too small to be counted when the event is over.
class CoinProp : public Prop {
public:
    void OnClick() override;
    bool WaitsForTap() const override { return IsMaxRank(); }
    void AddWorth(PropWorth& worth) const override;
};
