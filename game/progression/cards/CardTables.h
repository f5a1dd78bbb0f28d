#pragma once

#include "game/data/tables/Cells.h"
#include "game/data/tables/DataTableManager.h"
#include "game/data/tables/ScheduleTime.h"

#include <string>
#include <vector>

struct CardInfo {
    int CardID = 0;
    int CardSetID = 0;
    int CardStar = 0; // 1 to 5
    float CardWeight = 0;
    float CardWeightIncrease = 0; // while its set is on its way
    float CardWeightReduce = 0;   // once its set is complete
    bool isNewCollect = false;    // out of a pack: the player did not have it

    FIELDS(CardInfo, void, CardID, CardSetID, CardStar, CardWeight, CardWeightIncrease, CardWeightReduce)
};

// The cards of all sets.
struct DTCardInfoData : Table<DTCardInfoData> {
    std::vector<CardInfo> CardInfos;

    std::vector<CardInfo> GetCardInfosByCardSetID(int cardSetId) const;
    std::vector<CardInfo> GetCardInfosByCardStar(int star) const;

    FIELDS(DTCardInfoData, void, CardInfos)
};

struct CardPack {
    int CardPackageID = 0;          // 1 to 5
    float CardStarArrayWeight = 0;  // how likely it is that a pack of this level holds these
    std::vector<int> CardStarArray; // the stars of its cards

    FIELDS(CardPack, void, CardPackageID, CardStarArrayWeight, CardStarArray)
};

// What is in packs of each level.
struct DTCardPackData : Table<DTCardPackData> {
    std::vector<CardPack> CardPacks;

    std::vector<CardPack> GetCardPacksByPackageID(int level) const; // one of them is drawn
    std::vector<int> RandomGetCardStarListByPackageID(int level) const;

    FIELDS(DTCardPackData, void, CardPacks)
};

// Columns that say what is paid.
struct CardPrize {
    std::string Reward, RewardNum;

    std::vector<ItemData> Rewards() const
    {
        return Cells::Rewards(Cells::Items(Cells::Numbers(Reward)), Cells::Numbers(RewardNum));
    }

    FIELDS(CardPrize, void, Reward, RewardNum)
};

struct CardSet : CardPrize {
    int ActivityID = 0;
    int CardSetID = 0; // 0: the album as a whole

    FIELDS(CardSet, CardPrize, ActivityID, CardSetID)
};

// The sets of each season, and what a complete one pays.
struct DTCardSetData : Table<DTCardSetData> {
    std::vector<CardSet> CardSets;

    std::vector<CardSet> GetCurrentCardSetsByActivityID(int activityId) const;
    std::vector<ItemData> GetCurrentFinalRewardByActivityID(int activityId) const;

    FIELDS(DTCardSetData, void, CardSets)
};

struct CardStarReward : CardPrize {
    int ID = 0;
    int StarNum = 0; // its price

    FIELDS(CardStarReward, CardPrize, ID, StarNum)
};

// The chests that are sold for spare stars.
struct DTCardStarRewardData : Table<DTCardStarRewardData> {
    std::vector<CardStarReward> CardStarRewards;

    const CardStarReward* GetRewardByID(int id) const;

    FIELDS(DTCardStarRewardData, void, CardStarRewards)
};

struct CardSchedule {
    int ID = 0;
    int ActivityID = 0;
    std::string StartTime, EndTime;
    std::string BGM;

    FIELDS(CardSchedule, void, ID, ActivityID, StartTime, EndTime, BGM)
};

// The seasons of cards. Each is known a day before it begins.
struct DTCardScheduleData : Table<DTCardScheduleData> {
    std::vector<CardSchedule> CardSchedules;

    int GetNowActiveActivityID() const;
    DateTime GetActivityStartTimeByID(int activityId) const;
    DateTime GetActivityEndTimeByID(int activityId) const;
    std::string GetBGMByID(int activityId) const;

    FIELDS(DTCardScheduleData, void, CardSchedules)

private:
    const CardSchedule* Find(int activityId) const; // the last one of that id
};
