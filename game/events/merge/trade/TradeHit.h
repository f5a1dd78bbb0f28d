#pragma once

#include "engine/render/Group.h"
#include "engine/text/Text.h"

// What pops up beside a partner in trade: how much something counted, or what he has to say about it. The one in the
// layout is the pattern of all others.
class TradeHit : public Component {
public:
    SceneObject& Show(const std::string& text, const Placed& parent, Vec3 place) const; // goes by itself

private:
    std::vector<Ref<Text>> Labels; // one is the shadow of the other

    FIELDS(TradeHit, Component, Labels)
};
