/*
 * Turns level numbers into drawn levels and keeps the winning streak. A level's result is first
 * held in memory by RecordContinueWinOrFail, and RecordContinuousWinByGameToMap later uses it up
 * to change the saved streak and its animation flags.
 */
#include "game/data/models/LevelModel.h"

#include "engine/assets/Assets.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/Log.h"

#include <algorithm>

MODEL(19, LevelModel)

namespace {

struct LevelConfig {
    int LevelConfigMax = 0;

    FIELDS(LevelConfig, void, LevelConfigMax)
};

bool Contains(const std::vector<int>& levels, int level)
{
    return std::find(levels.begin(), levels.end(), level) != levels.end();
}

} // namespace

int LevelModel::LevelConfigMax()
{
    // A negative value means not loaded yet, so the asset is read at the first call and the result
    // kept.
    if (levelConfigMax < 0) {
        LevelConfig config;
        FromJson(config, Assets::Get().LoadText(AssetKind::Data, "LevelConfig"));
        levelConfigMax = config.LevelConfigMax;
        Log::Info("levelConfigMax:{0}", *levelConfigMax);
    }
    return levelConfigMax;
}

int LevelModel::RealLevel(int levelNum) const
{
    if (levelNum == 0)
        levelNum = Data.Level;
    return levelNum <= TotalLevelNum() ? levelNum : DTLevelUtil::GetRangeLevel(levelNum);
}

void LevelModel::RecordFirstLevelSuccess(int levelNum)
{
    if (!IsFirstLevelSuccess(levelNum))
        return;
    Data.FirstHardOrSurpLevelSuccess.push_back(levelNum);
    SaveToLocal();
}

bool LevelModel::IsFirstLevelSuccess(int levelNum) const
{
    return !Contains(Data.FirstHardOrSurpLevelSuccess, levelNum);
}

void LevelModel::RecordContinueWinOrFail(bool isNormalLevel, bool isWin)
{
    IsNormalLevel = isNormalLevel;
    IsLevelWin = isWin;
}

void LevelModel::RecordContinuousWinByGameToMap()
{
    // Both flags are reset as they are read. Another call without a new result therefore counts as
    // a normal level not won, and ends the streak.
    const bool isWin = std::exchange(IsLevelWin, false);
    if (!std::exchange(IsNormalLevel, true))
        return;
    if (isWin) {
        // The old count is kept before it rises: at 4 wins this stores 4 and the streak becomes 5.
        RecordLastContinuousWinCount = Data.ContinuousWinCount++;
        if (Data.ContinuousWinCount == 20)
            Analytics::Record("Level_WinStreak_20");
        if (Data.ContinuousWinCount == 1 && Data.LastContinuousWinCount < 1)
            Data.IsShowContinuousWinAppearAnim = true;
        SaveToLocal();
    } else if (Data.ContinuousWinCount != 0 || Data.LastContinuousWinCount > 0) {
        // A streak of 5 becomes 0 with 5 remembered. When both counts are already 0, nothing is
        // changed or saved.
        Data.LastContinuousWinCount = std::exchange(Data.ContinuousWinCount, 0);
        Data.IsShowContinuousWinAppearAnim = false;
        Data.IsShowContinuousWinDisappearAnim = true;
        SaveToLocal();
    }
}

void LevelModel::ClearWinStreakData()
{
    if (Data.ContinuousWinCount > 0)
        Data.LastContinuousWinCount = Data.ContinuousWinCount;
    Data.ContinuousWinCount = 0;
    Data.IsShowContinuousWinAppearAnim = false;
    Data.IsShowContinuousWinDisappearAnim = false;
    SaveToLocal();
}

void LevelModel::SetIsShowContinuousWinDisappearAnim(bool is)
{
    if (Data.IsShowContinuousWinDisappearAnim == is)
        return;
    // Forgetting the old streak lets the next first win show the appearing animation, which needs
    // this count below 1. The early return above keeps the count when the flag does not change.
    Data.LastContinuousWinCount = 0;
    Store(Data.IsShowContinuousWinDisappearAnim, is);
}

bool LevelModel::IsCoinPatternLevelByLevel(int curLevel) const
{
    // Every tenth level up to 100, then every twentieth: 90, 100 and 120 match, 110 does not.
    return !IsCoinPatternSuppressed() && curLevel % (curLevel > 100 ? 20 : 10) == 0 &&
           !Contains(Data.RecordHavePlayCoinPatternLevels, curLevel);
}
