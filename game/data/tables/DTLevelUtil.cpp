#include "game/data/tables/DTLevelUtil.h"

#include "engine/core/Random.h"
#include "game/data/models/LevelModel.h"
#include "game/data/tables/DTLevelID.h"
#include "game/data/tables/DTLevelTypeID.h"
#include "game/data/tables/Rows.h"
#include "game/framework/saves/LevelFirstWinUtil.h"

namespace {

// How hard levels are, and which hide gold, goes in a circle of twenty far beyond the last drawn one.
int Looped(int levelNum)
{
    return DTLevelUtil::GetLevelNumByLoop(levelNum, 3000, 20);
}

// Those that can come in its place beyond the last one.
const std::vector<int>& LevelsLike(int level)
{
    DTLevelID& table = DTLevelID::Get();
    const int type = table.GetLevelModelType(Looped(level));
    return type == DTLevelID::SurpHardType ? table.SurpHardLevels()
           : type == DTLevelID::HardType   ? table.HardLevels()
                                           : table.NormalLevels();
}

bool IsGold(int level)
{
    return DTLevelID::Get().IsMeantForGold(Looped(level));
}

} // namespace

int DTLevelUtil::GetLevelHard(int levelNum)
{
    if (LevelFirstWinUtil::IsCalendarPlaying())
        return 0;
    const LevelType* type = DTLevelTypeID::Get().GetLevelTypeData(DTLevelID::Get().GetLevelModelType(Looped(levelNum)));
    const int mode = type ? type->ModeID : 1;
    return mode == DTLevelID::SurpHardType ? 2 : mode == DTLevelID::HardType ? 1 : 0;
}

std::string DTLevelUtil::GetAddOneStepMaterialName(int levelNum)
{
    const int hard = GetLevelHard(levelNum);
    return hard == 1 ? "Btn_Purple" : hard == 2 ? "Btn_Red" : "Btn_Blue";
}

bool DTLevelUtil::IsSpecialGoldTile(int levelNum)
{
    return !LevelFirstWinUtil::IsCalendarPlaying() && IsGoldCollected() &&
           DTLevelID::Get().GetIsSpecialGoldTile(levelNum);
}

// Each hundred beyond the last drawn level is dealt from one half of those that come again, by turns, and every one of
// them comes once. Drawn without memory, some would return after two or three levels.
int DTLevelUtil::GetRangeLevel(int levelNum)
{
    constexpr int Round = 100;
    const int beyond = levelNum - LevelModel::TotalLevelNum() - 1, round = beyond / Round;
    const std::vector<int>& alike = LevelsLike(levelNum);
    const bool isGold = IsGold(levelNum);
    std::vector<int> choice = SelectRows(alike, [isGold](int each) { return IsGold(each) == isGold; });
    if (choice.empty())
        return alike.empty() ? levelNum : alike.front();
    if (const auto half = choice.begin() + std::ssize(choice) / 2; half != choice.begin())
        round % 2 == 0 ? choice.erase(half, choice.end()) : choice.erase(choice.begin(), half);
    Random(static_cast<uint64_t>(round)).Shuffle(choice); // the same number always leads to the same level
    size_t place = 0;
    for (int before = levelNum - beyond % Round; before < levelNum; ++before)
        place += &LevelsLike(before) == &alike && IsGold(before) == isGold;
    return choice[place % choice.size()];
}

int DTLevelUtil::GetLevelNumByLoop(int levelNum, int maxLevelNum, int eachLoopLevelCount)
{
    if (levelNum <= maxLevelNum)
        return levelNum;
    return maxLevelNum - eachLoopLevelCount + 1 + (levelNum - maxLevelNum - 1) % eachLoopLevelCount;
}
