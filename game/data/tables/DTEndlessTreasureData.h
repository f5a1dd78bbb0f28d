#pragma once

#include "game/data/tables/CardRewards.h"
#include "game/data/tables/DataTableManager.h"

#include <string>
#include <vector>

struct EndlessTreasureDatas {
    int ActivityID = 0;
    int ProductID = 0; // 0: free; above: what the store sells; below: neither
    int Rewardlevel = 0;
    std::string Reward, RewardNum;
    std::string CardReward, CardRewardNum;
    int RewardChestID = 0;
    std::string Column6;

    std::vector<ItemData> NormalRewardDict() const { return Read(Reward, RewardNum); }
    std::vector<ItemData> CardRewardDict() const { return Read(CardReward, CardRewardNum); }
    std::vector<ItemData> RewardIdsDict() const { return IsInCardActivity() ? CardRewardDict() : NormalRewardDict(); }
    bool IsHaveChest() const { return RewardChestID > 0; }

    FIELDS(EndlessTreasureDatas, void, ActivityID, ProductID, Rewardlevel, Reward, RewardNum, CardReward, CardRewardNum,
           RewardChestID, Column6)

private:
    static std::vector<ItemData> Read(const std::string& ids, const std::string& nums);
};

// The ladder of endless chests. Beyond the last one the last two dozen come again.
struct DTEndlessTreasureData : Table<DTEndlessTreasureData> {
    std::vector<::EndlessTreasureDatas> EndlessTreasureDatas;

    const ::EndlessTreasureDatas& GetEndlessTreasureDatasById(int id) const;                     // from 1
    std::vector<::EndlessTreasureDatas> GetEndlessTreasureDataListById(int curEndChestId) const; // six of them

    // What the free chests from this one to the next paid one hold.
    std::vector<ItemData> GetFreeRewardChest(int curChestId) const;
    std::vector<ItemData> GetNormalFreeRewardChest(int curChestId) const;
    std::vector<ItemData> GetCardFreeRewardChest(int curChestId) const;

    FIELDS(DTEndlessTreasureData, void, EndlessTreasureDatas)

private:
    std::vector<ItemData> SumFree(int curChestId,
                                  std::vector<ItemData> (::EndlessTreasureDatas::*rewards)() const) const;
};
