#pragma once

#include "game/events/common/EventPopup.h"

// Invites the player, who joins or comes back later.
class PinataStartPanel : public EventPopup {
public:
    void OnInit(const Value& userData) override;

private:
    void Join();

    Ref<DelayButton> startButton;

    FIELDS(PinataStartPanel, EventPopup, startButton)
};
