#pragma once

#include "game/data/tables/DataTableManager.h"

#include <string>
#include <vector>

struct LevelItemData {
    int LevelID = 0;
    int ModeID = 0;       // below 4 normal, 4 hard, 5 super hard; challenges 101 and 102
    int SpecialTile = 0;  // above 0: gold tiles while they are collected
    int TryCount = 0;     // from here on the level becomes easier
    int TypeCountMin = 0; // but never below so many kinds
    int TimeLimit = 0;
    std::string Column5;

    FIELDS(LevelItemData, void, LevelID, ModeID, SpecialTile, TryCount, TypeCountMin, TimeLimit, Column5)
};

// What kind of level each one is, and the levels of the calendar challenge.
struct DTLevelID : Table<DTLevelID> {
    static constexpr int HardType = 4, SurpHardType = 5, ChallengeType = 101, HardChallengeType = 102;

    std::vector<LevelItemData> LevelItemDatas;
    std::vector<LevelItemData> LevelChallengeDatas;

    static std::string AssetName(); // the makers can try another table on some of the players
    const LevelItemData* GetLevelData(int level) const;
    int LastLevel() const { return LevelItemDatas.empty() ? 0 : LevelItemDatas.back().LevelID; }
    int GetLevelModelType(int level) const; // beyond the last one the hundred before it come again
    void SetAsSpecialGoldTile(int level) { alsoWithGold = level; } // for this run
    bool GetIsSpecialGoldTile(int level) const { return level == alsoWithGold || IsMeantForGold(level); }
    bool IsMeantForGold(int level) const;                      // as the table says
    std::vector<int> GetChallengeLevelList(bool isHard) const; // shuffled
    const std::vector<int>& NormalLevels() { return LevelsOf(normalLevels, 0, 3); }
    const std::vector<int>& HardLevels() { return LevelsOf(hardLevels, HardType, HardType); }
    const std::vector<int>& SurpHardLevels() { return LevelsOf(surpHardLevels, SurpHardType, SurpHardType); }

    FIELDS(DTLevelID, void, LevelItemDatas, LevelChallengeDatas)

private:
    const std::vector<int>& LevelsOf(std::vector<int>& levels, int fromType, int toType);
    int Folded(int level) const;

    std::vector<int> normalLevels, hardLevels, surpHardLevels;
    int alsoWithGold = -1;
};
