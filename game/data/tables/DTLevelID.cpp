/*
 * Looks up rows by level number and derives from them the type of a level and whether it is meant
 * for gold. Levels beyond the last row are first folded back into the table, so both answers come
 * from the same row. The challenge list is built and shuffled at each call, while the lists by
 * type are gathered once and kept.
 */
#include "game/data/tables/DTLevelID.h"

#include "engine/assets/Assets.h"
#include "game/data/models/LevelModel.h"
#include "game/data/tables/Rows.h"
#include "game/framework/Dice.h"
#include "game/framework/RemoteConfig.h"

std::string DTLevelID::AssetName()
{
    const std::string other = "DTLevelIDBTest";
    return RemoteConfig::PersistedBool("If_Use_B_Level_Table_Data", false) && Assets::Get().Has(AssetKind::Data, other)
               ? other
               : "DTLevelID";
}

const LevelItemData* DTLevelID::GetLevelData(int level) const
{
    const size_t usual = static_cast<size_t>(level - 1); // rows mostly stand in order, without gaps
    if (level > 0 && usual < LevelItemDatas.size() && LevelItemDatas[usual].LevelID == level)
        return &LevelItemDatas[usual];
    return FindRow(LevelItemDatas, &LevelItemData::LevelID, level);
}

// With a last level of 3000, 3001 becomes 2901 and 3099 becomes 2999.
int DTLevelID::Folded(int level) const
{
    const int last = LastLevel();
    return level > last ? level - (level - last) / 100 * 100 - 100 : level;
}

int DTLevelID::GetLevelModelType(int level) const
{
    const LevelItemData* row = GetLevelData(Folded(level));
    return row && row->ModeID > 1 ? row->ModeID : 1;
}

bool DTLevelID::IsMeantForGold(int level) const
{
    const LevelItemData* row = GetLevelData(Folded(level)); // the row that gives the level its type
    return row && row->SpecialTile > 0;
}

std::vector<int> DTLevelID::GetChallengeLevelList(bool isHard) const
{
    std::vector<int> levels;
    for (const LevelItemData& row : LevelChallengeDatas)
        if (row.ModeID == (isHard ? HardChallengeType : ChallengeType))
            levels.push_back(row.LevelID);
    Dice().Shuffle(levels);
    return levels;
}

// Fills the list it is given only while that is empty, so rows that change later do not reach it.
// DTLevelUtil tells the lists apart by address, so each must stay one object.
const std::vector<int>& DTLevelID::LevelsOf(std::vector<int>& levels, int fromType, int toType)
{
    if (levels.empty())
        for (const LevelItemData& row : LevelItemDatas)
            if (row.LevelID >= LevelModel::RangeLevelMin && row.LevelID <= LevelModel::TotalLevelNum() &&
                row.ModeID >= fromType && row.ModeID <= toType)
                levels.push_back(row.LevelID);
    return levels;
}
