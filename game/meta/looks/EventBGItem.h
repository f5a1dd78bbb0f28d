#pragma once

#include "game/meta/looks/ExpandableBGItem.h"

// Festivals and postcards: scenes that have their time, or are won.
class EventBGItem : public ExpandableBGItem {
public:
    void Init();
    static bool IsOpen(); // some of them can be had

protected:
    void Fill(int count) override;

    FIELDS(EventBGItem, ExpandableBGItem)
};
