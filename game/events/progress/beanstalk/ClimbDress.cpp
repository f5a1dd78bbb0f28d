/*
 * Maps an activity to its feast and the feast to the names, clips and rules that make up its
 * dress. FeastOf turns an id into a small number, and Of uses that number as the index into a
 * fixed array. The model also picks its leaves by FeastOf, so a change there moves both the look
 * and the prizes.
 */
#include "game/events/progress/beanstalk/ClimbDress.h"

#include <array>

ClimbDress::Activity ClimbDress::FeastOf(int activityID)
{
    // Numbers 0 to 4 are feasts already and return as they are, whatever the month.
    if (activityID >= Midsummer && activityID <= Night)
        return static_cast<Activity>(activityID);
    constexpr int February = 2, April = 4, October = 10, December = 12;
    // The last two digits are the month: 202702 gives 2 and so Love, 202712 gives Winter, and
    // 202703 falls through to Midsummer.
    switch (activityID % 100) {
    case February:
        return Love;
    case April:
        return Spring;
    case October:
        return Night;
    case December:
        return Winter;
    default:
        return Midsummer;
    }
}

const ClimbDress& ClimbDress::Of(int activityID)
{
    // The order must be that of the enum, Midsummer, Love, Spring, Winter, Night, because the
    // feast is the index. Members left out keep the defaults of the header, so a midsummer chest
    // of kind 2 waits with clip 02-3. Being static, the entries stay valid for callers that hold a
    // reference.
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
                   .token = "Flower",
                   .companion = "Companion[love]"},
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
                   .companion = "Companion[winter]",
                   .music = "Christmas_Bgm",
                   .countsSteps = true,
                   .loss = "LoseReward.{0}hammers{1}"},
        ClimbDress{.entrance = "ClimbBeanstalkEntrance_Halloween",
                   .menu = "ClimbBeanstalkMenu_Halloween",
                   .welcome = "ClimbBeanstalkWelcomeMenu_Halloween",
                   .farewell = "ClimbBeanstalkEndMenu_Halloween",
                   .token = "ClimbBeanstalkHalloween1[Up]",
                   .companion = "Companion[night]",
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
    // FeastOf returns nothing outside 0 to 4 and the array has five entries, so the index fits. A
    // new feast needs an entry here too.
    return All.at(FeastOf(activityID));
}
