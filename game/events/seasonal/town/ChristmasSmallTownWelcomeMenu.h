#pragma once

#include "game/events/common/EventPopup.h"

// Invites into the little town: when it begins, each day, and in its last night in other words. Those
// whom it does not invite yet see a lock instead of the way there.
class ChristmasSmallTownWelcomeMenu : public EventPopup {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> goButton;

    FIELDS(ChristmasSmallTownWelcomeMenu, EventPopup, goButton)
};
