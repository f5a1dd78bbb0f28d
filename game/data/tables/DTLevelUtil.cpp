#include "game/data/tables/DTLevelUtil.h"

#include "engine/core/Random.h"
#include "game/data/tables/DTLevelID.h"
#include "game/data/tables/DTLevelTypeID.h"
#include "game/framework/saves/LevelFirstWinUtil.h"

namespace {

// Far beyond the last drawn level the same twenty come again.
int Looped(int levelNum)
{
    return DTLevelUtil::GetLevelNumByLoop(levelNum, 3000, 20);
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

int DTLevelUtil::GetRangeLevel(int levelNum)
{
    constexpr int Tries = 1000;
    DTLevelID& table = DTLevelID::Get();
    const int level = Looped(levelNum);
    const int type = table.GetLevelModelType(level);
    const bool isGold = table.GetIsSpecialGoldTile(level);
    const std::vector<int>& levels = type == DTLevelID::SurpHardType ? table.SurpHardLevels()
                                     : type == DTLevelID::HardType   ? table.HardLevels()
                                                                     : table.NormalLevels();
    if (levels.empty())
        return level;
    Random random(static_cast<uint64_t>(levelNum)); // the same number always leads to the same level
    int picked = 0;
    for (int i = 0; i < Tries; ++i) {
        picked = levels[static_cast<size_t>(random.Range(0, static_cast<int>(levels.size())))];
        if (table.GetIsSpecialGoldTile(picked) == isGold)
            break;
    }
    return picked;
}

int DTLevelUtil::GetLevelNumByLoop(int levelNum, int maxLevelNum, int eachLoopLevelCount)
{
    if (levelNum <= maxLevelNum)
        return levelNum;
    return maxLevelNum - eachLoopLevelCount + 1 + (levelNum - maxLevelNum - 1) % eachLoopLevelCount;
}
