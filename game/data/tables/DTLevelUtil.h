#pragma once

#include "engine/core/Question.h"

#include <string>

// What the game asks of a level's number.
struct DTLevelUtil {
    static int GetLevelHard(int levelNum); // 0 normal, 1 hard, 2 super hard
    static std::string GetSkillBGImageName(int levelNum) { return std::to_string(GetLevelHard(levelNum)) + "_SkillBG"; }
    static std::string GetAddOneStepImageName(int levelNum)
    {
        return std::to_string(GetLevelHard(levelNum)) + "_AddOneStep";
    }
    static std::string GetAddOneStepMaterialName(int levelNum);
    static bool IsSpecialGoldTile(int levelNum);
    static inline Question<bool()> IsGoldCollected{[] { return false; }}; // while the mine is open
    static int GetRangeLevel(int levelNum); // the drawn level that is played in place of one beyond the last
    static int GetLevelNumByLoop(int levelNum, int maxLevelNum, int eachLoopLevelCount);
};
