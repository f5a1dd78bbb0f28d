#pragma once

#include "game/rewards/panels/LentChestRewardPanel.h"

// A chest of the beanstalk. It opens by itself.
class ClimbBeanstalkChestRewardPanel : public LentChestRewardPanel {
public:
    void SetChestTypeAndPosition(const std::string& inputAnimName, Vec3 inputGlobalPosition, float scaleRatio,
                                 float jumpPower);
    Routine OnShow() override;

private:
    float jumpPower = 0.2f;

    FIELDS(ClimbBeanstalkChestRewardPanel, LentChestRewardPanel)
};
