#pragma once

#include "game/rewards/panels/LentChestRewardPanel.h"

// The great chest of the farm leaps out of the bar where it has waited all the time, and opens.
class FarmSudokuFinalChestRewardPanel : public LentChestRewardPanel {
public:
    void TakeChestFrom(Vec3 place);
    Routine OnShow() override;

private:
    FIELDS(FarmSudokuFinalChestRewardPanel, LentChestRewardPanel)
};
