#pragma once

#include "game/rewards/panels/ChestRewardPanel.h"

// The chest of an area that has been finished. It hovers, drops and opens.
class DecorationChestRewardPanel : public ChestRewardPanel {
public:
    Routine OnShow() override;

protected:
    void WhenCreated() override { ground = chest->LocalPosition(); }

private:
    void Drop();

    Vec3 ground; // where it stands when it is open

    FIELDS(DecorationChestRewardPanel, ChestRewardPanel)
};
