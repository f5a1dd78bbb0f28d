#include "game/events/progress/beanstalk/ClimbDress.h"

#include <array>

const ClimbDress& ClimbDress::Of(int activityID)
{
    using enum RewardPanelType;
    static const std::array<ClimbDress, 5> All{
        {{"ClimbBeanstalkEntrance_Midsummer", "ClimbBeanstalkMenu_Midsummer", "ClimbBeanstalkWelcomeMenu_Midsummer",
          "MidSummerIcon", "0{0}", "0{0}-3", "0{0}-2", ClimbBeanstalkChestRewardPanel},
         {"ClimbBeanstalkEntrance", "ClimbBeanstalkMenu", "ClimbBeanstalkWelcomeMenu", "Flower", "0{0}", "0{0}-3",
          "0{0}-2", ClimbBeanstalkChestRewardPanel},
         {"ClimbBeanstalkLevelEntrance", "ClimbBeanstalkLevelMenu", "ClimbBeanstalkLevelWelcomeMenu", "MonthersDayIcon",
          "idle{0}", "idle{0}", "idle{0}", ClimbBeanstalkLevelChestRewardPanel, "", true, 1,
          "LoseReward.{0}First Aid Kits{1}"},
         {"ClimbBeanstalkEntrance_Christmas", "ClimbBeanstalkMenu_Christmas", "ClimbBeanstalkWelcomeMenu_Christmas",
          "ClimbBeanstalk2[up]", "0{0}", "0{0}-3", "0{0}-2", ClimbBeanstalkChestRewardPanel, "Christmas_Bgm", true, 1,
          "LoseReward.{0}hammers{1}"},
         {"ClimbBeanstalkEntrance_Halloween", "ClimbBeanstalkMenu_Halloween", "ClimbBeanstalkWelcomeMenu_Halloween",
          "ClimbBeanstalkHalloween1[Up]", "active", "{0}_idle1", "{0}_idle2", ClimbBeanstalkChestHalloweenRewardPanel,
          "HALLOWEEN_MAP", true, 0.556f, "LoseReward.{0}pickaxes{1}"}}};
    return All.at(activityID >= 0 && activityID < static_cast<int>(All.size()) ? static_cast<size_t>(activityID) : 0);
}
