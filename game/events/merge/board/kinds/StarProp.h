#pragma once

#include "game/events/merge/board/Prop.h"

// Stars: a tap takes them. In some themes the first of them are mere dust.
class StarProp : public Prop {
public:
    void OnClick() override;
    bool WaitsForTap() const override { return IsMaxRank(); }
    void AddWorth(PropWorth& worth) const override;
};
