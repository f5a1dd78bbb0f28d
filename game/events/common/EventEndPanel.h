#pragma once

#include "game/data/items/ItemData.h"
#include "game/events/common/EventPopup.h"

// The farewell of an event, which is over as soon as this opens. What it still owes is the player's from then on, and
// is shown when the popup goes: whoever breaks off here misses nothing.
class EventEndPanel : public EventPopup {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

protected:
    virtual std::vector<ItemData> Settle() = 0; // ends the event; answers what was not paid yet
    const std::vector<ItemData>& Prizes() const { return prizes; }

private:
    std::vector<ItemData> prizes;

    FIELDS(EventEndPanel, EventPopup)
};
