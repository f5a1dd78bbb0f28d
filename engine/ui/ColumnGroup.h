#pragma once

#include "engine/ui/LineGroup.h"

// Children one below the other.
class ColumnGroup : public LineGroup {
protected:
    Direction Along() const override { return &Vec2::y; }

    FIELDS(ColumnGroup, LineGroup)
};
