#pragma once

#include "game/rewards/panels/ChestRewardPanel.h"

// A step of an event is done: a chest drops from above and springs open. Some have a ribbon that flies off.
class DropChestRewardPanel : public ChestRewardPanel {
public:
    static void Dress(const std::string& skin); // the one whose stage is set right now: see onCreatePanelSuccess
    Routine OnShow() override;

protected:
    void WhenCreated() override { ground = chest->Position(); }

private:
    OptionalRef<Puppet> ribbon;
    Vec2 ground;

    FIELDS(DropChestRewardPanel, ChestRewardPanel, ribbon)
};
