#pragma once

#include "engine/core/Question.h"
#include "game/data/models/BaseModel.h"

#include <vector>

struct LevelModelData {
    int Level = 1; // the next one to play
    std::vector<int> FirstHardOrSurpLevelSuccess;
    int RecordEnterGameCount = 0; // since the last win
    int ContinuousWinCount = 0;
    int LastContinuousWinCount = 0; // when the last streak ended
    bool IsShowContinuousWinAppearAnim = false;
    bool IsShowContinuousWinDisappearAnim = false;
    int RecordIncentiveLevel = 0;
    int CurLevelUseIncentive = 0;
    std::string CurLevelUseIncentiveParameters;
    std::vector<int> RecordHavePlayCoinPatternLevels;

    FIELDS(LevelModelData, void, Level, FirstHardOrSurpLevelSuccess, RecordEnterGameCount, ContinuousWinCount,
           LastContinuousWinCount, IsShowContinuousWinAppearAnim, IsShowContinuousWinDisappearAnim,
           RecordIncentiveLevel, CurLevelUseIncentive, CurLevelUseIncentiveParameters, RecordHavePlayCoinPatternLevels)
};

// Which level the player has reached, and the streak of levels won one after the other.
class LevelModel : public BaseModelService<LevelModel, LevelModelData> {
public:
    static constexpr int MaxLevel = 1000000;
    static constexpr int RangeLevelMin = 201; // from here on, levels are played again beyond the last one
    static inline PerGame<int, 45> EachChapterLevelNum;

    bool IsNormalLevel = true; // the level just played; not saved
    bool IsLevelWin = false;
    int RecordLastContinuousWinCount = 0; // before the last win

    static int LevelConfigMax(); // how many levels are drawn
    static int TotalLevelNum() { return LevelConfigMax(); }
    static int MaxChapter() { return (MaxLevel + *EachChapterLevelNum - 1) / *EachChapterLevelNum; }

    int RealLevel(int levelNum) const; // the drawn level behind a number; 0: behind the current one
    void SetLevelNum(int levelNum) { Store(Data.Level, levelNum < 2 ? 1 : levelNum); }
    void RecordFirstLevelSuccess(int levelNum);
    bool IsFirstLevelSuccess(int levelNum) const;
    void RecordEnterLevelCount() { Store(Data.RecordEnterGameCount, Data.RecordEnterGameCount + 1); }
    void ClearEnterLevelCountByWin() { Store(Data.RecordEnterGameCount, 0); }

    void RecordContinueWinOrFail(bool isNormalLevel, bool isWin);
    void RecordContinuousWinByGameToMap(); // the streak changes when the player sees the map again
    void ClearWinStreakData();             // given up: no animation
    bool IsShowContinuousWinAppearAnim() const { return Data.IsShowContinuousWinAppearAnim; }
    void SetIsShowContinuousWinAppearAnim(bool is) { Set(Data.IsShowContinuousWinAppearAnim, is); }
    bool IsShowContinuousWinDisappearAnim() const { return Data.IsShowContinuousWinDisappearAnim; }
    void SetIsShowContinuousWinDisappearAnim(bool is);

    bool IsCoinPatternLevel() const { return IsCoinPatternLevelByLevel(Data.Level); }
    bool IsCoinPatternLevelByLevel(int curLevel) const;
    static inline Question<bool()> IsCoinPatternSuppressed{[] { return false; }}; // by the World Cup

protected:
    CloudFields FieldsInCloud(LevelModelData& record) override { return {CLOUD(record, Level)}; }

private:
    static inline PerGame<int, -1> levelConfigMax;

    FIELDS(LevelModel, void)
};
