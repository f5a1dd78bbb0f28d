#pragma once

#include "engine/ui/LineGroup.h"

// Children side by side, from the left.
class RowGroup : public LineGroup {
protected:
    Direction Along() const override { return &Vec2::x; }

    FIELDS(RowGroup, LineGroup)
};
