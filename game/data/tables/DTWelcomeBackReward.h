#pragma once

#include "game/data/tables/Cells.h"
#include "game/data/tables/DataTableManager.h"

#include <string>
#include <vector>

struct WelcomeBackRewardData {
    int ID = 0;
    int Day = 0; // away for more than this
    std::string RewardID, RewardNum;

    std::vector<TotalItemData> RewardTypeList() const { return Cells::Items(Cells::Numbers(RewardID)); }
    std::vector<int> RewardNumList() const { return Cells::Numbers(RewardNum); }

    FIELDS(WelcomeBackRewardData, void, ID, Day, RewardID, RewardNum)
};

// What waits for a player who comes back, by the days away; the rows rise.
struct DTWelcomeBackReward : Table<DTWelcomeBackReward> {
    std::vector<::WelcomeBackRewardData> WelcomeBackRewardData;

    const ::WelcomeBackRewardData* GetRewardDataByDay(int days) const
    {
        for (size_t i = WelcomeBackRewardData.size(); i-- > 0;)
            if (WelcomeBackRewardData[i].Day < days)
                return &WelcomeBackRewardData[i];
        return nullptr;
    }
    bool CheckIsBack(int days) const { return GetRewardDataByDay(days); }

    FIELDS(DTWelcomeBackReward, void, WelcomeBackRewardData)
};
