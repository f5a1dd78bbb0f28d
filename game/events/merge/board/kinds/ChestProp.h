#pragma once

#include "game/events/merge/board/Prop.h"

// A chest: a first tap shows what is inside, a second takes it.
class ChestProp : public Prop {
public:
    bool IsChest() const override { return true; }
    std::vector<ItemData> Contents() const override;
    void OnClick() override;
    bool WaitsForTap() const override { return true; }
    void AddWorth(PropWorth& worth) const override;
};
