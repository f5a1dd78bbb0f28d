#pragma once

#include "game/meta/looks/ExpandableBGItem.h"

// The places that the player restores, one photo for each chapter.
class StoryBGItem : public ExpandableBGItem {
public:
    void Init(int allStoryCount) { Show(allStoryCount); }

protected:
    void Fill(int count) override;

    FIELDS(StoryBGItem, ExpandableBGItem)
};
