#include "game/events/progress/beanstalk/ClimbDress.h"

#include <array>

const ClimbDress& ClimbDress::Of(int activityID)
{
    static const std::array<ClimbDress, 5> All{
        ClimbDress{.entrance = "ClimbBeanstalkEntrance_Midsummer",
                   .menu = "ClimbBeanstalkMenu_Midsummer",
                   .welcome = "ClimbBeanstalkWelcomeMenu_Midsummer",
                   .farewell = "ClimbBeanstalkEndMenu_Midsummer",
                   .token = "MidSummerIcon"},
        ClimbDress{.entrance = "ClimbBeanstalkEntrance",
                   .menu = "ClimbBeanstalkMenu",
                   .welcome = "ClimbBeanstalkWelcomeMenu",
                   .farewell = "ClimbBeanstalkEndMenu",
                   .token = "Flower"},
        ClimbDress{.entrance = "ClimbBeanstalkLevelEntrance",
                   .menu = "ClimbBeanstalkLevelMenu",
                   .welcome = "ClimbBeanstalkLevelWelcomeMenu",
                   .farewell = "ClimbBeanstalkLevelEndMenu",
                   .token = "MonthersDayIcon",
                   .chest = "idle{0}",
                   .chestAtRest = "idle{0}",
                   .chestTaken = "idle{0}",
                   .panel = RewardPanelType::ClimbBeanstalkLevelChestRewardPanel,
                   .countsSteps = true,
                   .loss = "LoseReward.{0}First Aid Kits{1}"},
        ClimbDress{.entrance = "ClimbBeanstalkEntrance_Christmas",
                   .menu = "ClimbBeanstalkMenu_Christmas",
                   .welcome = "ClimbBeanstalkWelcomeMenu_Christmas",
                   .farewell = "ClimbBeanstalkEndMenu_Christmas",
                   .token = "ClimbBeanstalk2[up]",
                   .music = "Christmas_Bgm",
                   .countsSteps = true,
                   .loss = "LoseReward.{0}hammers{1}"},
        ClimbDress{.entrance = "ClimbBeanstalkEntrance_Halloween",
                   .menu = "ClimbBeanstalkMenu_Halloween",
                   .welcome = "ClimbBeanstalkWelcomeMenu_Halloween",
                   .farewell = "ClimbBeanstalkEndMenu_Halloween",
                   .token = "ClimbBeanstalkHalloween1[Up]",
                   .chest = "active",
                   .chestAtRest = "{0}_idle1",
                   .chestTaken = "{0}_idle2",
                   .panel = RewardPanelType::ClimbBeanstalkChestHalloweenRewardPanel,
                   .music = "HALLOWEEN_MAP",
                   .countsSteps = true,
                   .isButtonIdle = true,
                   .volume = 0.556f,
                   .loss = "LoseReward.{0}pickaxes{1}"},
    };
    return All.at(activityID >= 0 && activityID < static_cast<int>(All.size()) ? static_cast<size_t>(activityID) : 0);
}
