#pragma once

#include "engine/ui/LayoutGroup.h"

// What rows and columns have in common: children in a line.
class LineGroup : public LayoutGroup {
public:
    Vec2 PreferredSize() const override;

protected:
    using Direction = float Vec2::*;
    virtual Direction Along() const = 0;
    Direction Across() const { return Along() == &Vec2::x ? &Vec2::y : &Vec2::x; }
    void Place() override;

private:
    float Length(const std::vector<Item>& items) const;
    void ShareRoom(std::vector<Item>& items) const;
    void SqueezeTexts(std::vector<Item>& items) const;

    bool stretches = false; // children divide the whole length: by their shares, or evenly when none has one
    bool fills = false;     // children take the whole width of a column, the whole height of a row

    FIELDS(LineGroup, LayoutGroup, stretches, fills)
};
