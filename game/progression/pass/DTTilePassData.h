#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Enums.h"
#include "game/data/tables/CardRewards.h"
#include "game/data/tables/DataTableManager.h"

#include <string>
#include <vector>

// The two prizes of each stop: one for everybody, one for those who have a ticket.
ENUM(PassTrack, Free = 0, VIP)

struct TilePassData {
    int ActivityID = 0; // one of two seasons, by turns
    int Index = 0;
    int TargetNum = 0; // from the row before
    std::string FreeRewards, FreeRewardsNum;
    std::string VipRewards, VipRewardsNum;
    std::string CardFreeRewards, CardFreeRewardsNum;
    std::string CardVipRewards, CardVipRewardsNum;

    std::vector<TotalItemData> FreeRewardList() const
    {
        return Cells::Items(Cells::Numbers(WithCards(FreeRewards, CardFreeRewards)));
    }
    std::vector<int> FreeRewardNumList() const { return Cells::Numbers(WithCards(FreeRewardsNum, CardFreeRewardsNum)); }
    std::vector<TotalItemData> VIPRewardList() const
    {
        return Cells::Items(Cells::Numbers(WithCards(VipRewards, CardVipRewards)));
    }
    std::vector<int> VIPRewardNumList() const { return Cells::Numbers(WithCards(VipRewardsNum, CardVipRewardsNum)); }

    std::vector<ItemData> Rewards(PassTrack track) const
    {
        return track == PassTrack::Free ? Cells::Rewards(FreeRewardList(), FreeRewardNumList())
                                        : Cells::Rewards(VIPRewardList(), VIPRewardNumList());
    }

    FIELDS(TilePassData, void, ActivityID, Index, TargetNum, FreeRewards, FreeRewardsNum, VipRewards, VipRewardsNum,
           CardFreeRewards, CardFreeRewardsNum, CardVipRewards, CardVipRewardsNum)
};

// The track of the season pass.
struct DTTilePassData : Table<DTTilePassData> {
    std::vector<TilePassData> TilePassDatas;

    const std::vector<TilePassData>& CurrentTilePassDatas(); // of the season that the player is in
    std::vector<TilePassData> RowsOf(int activity) const;    // below 1: all
    int GetTotalTargetNum(int index);                        // from the start to that row

    FIELDS(DTTilePassData, void, TilePassDatas)

private:
    void GetDataTable(); // chooses them anew: the player has come into another season, maybe with an old account

    std::vector<TilePassData> current;
    DateTime endOfSeason; // that they are for
};
