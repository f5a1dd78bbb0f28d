#pragma once

#include "game/ui/widgets/ScrollColumn.h"

// The place of a part of the pond in the list. The parts themselves are made while they are near the window.
class FrogJumpColumn : public ScrollColumn {
public:
    static constexpr float Height = 1024;
    static constexpr const char* PoolName = "FrogJumpColumnPool";

    FrogJumpColumn(ScrollArea& scrollArea, std::string columnName, int part);

    void Spawn(ActionOf<bool> callback) override;
    void Unspawn() override;
    void Release() override { Unspawn(); }
    void Refresh() override {}

private:
    int part;
};
