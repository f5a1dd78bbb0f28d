#pragma once

#include "game/rewards/panels/ChestRewardPanel.h"

// What was bought comes out of a present with a burst.
class NewPlayerPackageRewardPanel : public ChestRewardPanel {
public:
    Routine OnShow() override;

private:
    FIELDS(NewPlayerPackageRewardPanel, ChestRewardPanel)
};
