#pragma once

#include "game/events/merge/scrolling/MergeActivity_Scroll.h"

// The masked ball. What Posy has earned and not opened at her mirror is the player's all the same.
class MergeActivity_Makeup : public MergeActivity_Scroll {
public:
    std::vector<ItemData> LeftBehind() const override;
};
