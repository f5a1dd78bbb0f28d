/*
 * Holds the fields of the wheel as table rows and turns their text cells into items and amounts.
 * The lists are parsed anew at each call: plain rewards, card rewards, or both put together by
 * WithCards.
 */
#pragma once

#include "game/data/tables/CardRewards.h"
#include "game/data/tables/DataTableManager.h"

#include <string>
#include <vector>

struct TurntableReward {
    int Index = 0;
    std::string Rewards, RewardsNum;
    std::string CardReward, CardRewardNum;
    float Probability = 0; // its weight

    // Goes with RewardNumList by position, so a column of things needs as many entries as its
    // column of amounts.
    std::vector<TotalItemData> RewardTypeList() const
    {
        return Cells::Items(Cells::Numbers(WithCards(Rewards, CardReward)));
    }
    std::vector<int> RewardNumList() const { return Cells::Numbers(WithCards(RewardsNum, CardRewardNum)); }
    std::vector<TotalItemData> NormalRewardTypeList() const { return Cells::Items(Cells::Numbers(Rewards)); }
    std::vector<int> NormalRewardNumList() const { return Cells::Numbers(RewardsNum); }
    std::vector<TotalItemData> CardRewardTypeList() const { return Cells::Items(Cells::Numbers(CardReward)); }
    std::vector<int> CardRewardNumList() const { return Cells::Numbers(CardRewardNum); }

    FIELDS(TurntableReward, void, Index, Rewards, RewardsNum, CardReward, CardRewardNum, Probability)
};

// The fields of the lucky wheel.
struct DTNormalTurntable : Table<DTNormalTurntable> {
    std::vector<TurntableReward> turntableRewardData;

    // Takes the position in the table, from 0, and not the Index of the row; outside the table it
    // gives null.
    const TurntableReward* GetTurntableRewardByIndex(int index) const
    {
        return index >= 0 && index < static_cast<int>(turntableRewardData.size())
                   ? &turntableRewardData[static_cast<size_t>(index)]
                   : nullptr;
    }

    FIELDS(DTNormalTurntable, void, turntableRewardData)
};
