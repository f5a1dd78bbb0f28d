#pragma once

#include "game/events/common/EventPopup.h"

// Opens the mine. Before the player's level is high enough, it tells when that will be.
class GoldCollectionStartPanel : public EventPopup {
public:
    void OnInit(const Value& userData) override;

private:
    static void Open();

    FIELDS(GoldCollectionStartPanel, EventPopup)
};
