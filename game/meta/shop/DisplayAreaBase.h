#pragma once

#include "game/rewards/slots/ShopItemSlot.h"

// The part of an offer that lists what it holds: things take the free slots one after the other, and a text says how
// long those that pass will last.
class DisplayAreaBase : public Component, public FormWidget {
public:
    void SetItemNum(const TotalItemData& type, int num); // into the first free slot
    void SetTimeAreaText(int minutes);                   // "45min", "2h"
    void RefreshLayout(bool isLoose);                    // only slots that hold something are there
    void OnReset();
    void OnRelease();
    void Rest() override { OnRelease(); }

private:
    std::vector<Ref<ShopItemSlot>> itemSlots;
    OptionalRef<Text> timeAreaText;
    bool isLooseMode = false;

    FIELDS(DisplayAreaBase, Component, itemSlots, timeAreaText, isLooseMode)
};

// The same for coins.
class DisplayCoinArea : public DisplayAreaBase {
    FIELDS(DisplayCoinArea, DisplayAreaBase)
};
