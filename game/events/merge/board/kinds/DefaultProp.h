#pragma once

#include "game/events/merge/board/Prop.h"

// Of the main line: each first of them is a stage of the event, and merges bring something besides. The last one is the
// great prize: a tap opens it.
class DefaultProp : public Prop {
public:
    void OnGeneratedByMerge() override;
    void OnClick() override;
    void AddWorth(PropWorth& worth) const override;
};
