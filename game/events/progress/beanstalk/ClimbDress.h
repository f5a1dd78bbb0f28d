#pragma once

#include "game/rewards/RewardPanelType.h"

#include <string>

// The same climb in another dress, with leaves of its own, for the feasts of the year. In all other months it is the
// beanstalk at midsummer.
struct ClimbDress {
    enum Activity { Midsummer = 0, Love, Spring, Winter, Night };
    // 202702 is that of February; a feast's own number makes it begin at any time.
    static Activity FeastOf(int activityID);

    std::string entrance;
    std::string menu;
    std::string welcome;
    std::string farewell;
    std::string token;                              // what flies into the entrance
    std::string companion = "Companion[midsummer]"; // beside its chests
    std::string chest = "0{0}";                     // the clip of a chest's kind
    std::string chestAtRest = "0{0}-3";             // by which it waits
    std::string chestTaken = "0{0}-2";              // by which it is empty
    RewardPanelType panel = RewardPanelType::ClimbBeanstalkChestRewardPanel;
    std::string music; // if it has its own
    bool countsSteps = false;
    bool isButtonIdle = false;                   // while its ladder comes by itself
    float volume = 1;                            // of its music
    std::string loss = "LoseReward.{0}roses{1}"; // what a lost level takes back

    static const ClimbDress& Of(int activityID);
};
