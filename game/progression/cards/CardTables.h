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
    float CardWeightIncrease = 0;
    float CardWeightReduce = 0;
    bool isNewCollect = false;

    FIELDS(CardInfo, void, CardID, CardSetID, CardStar, CardWeight, CardWeightIncrease, CardWeightReduce)
};

// The cards of all sets.
struct DTCardInfoData : Table<DTCardInfoData> {
    std::vector<CardInfo> CardInfos;

    std::vector<CardInfo> GetCardInfosByCardSetID(int cardSetId) const;
    std::vector<CardInfo> GetCardInfosByCardStar(int star) const;

    FIELDS(DTCardInfoData, void, CardInfos)
};

struct CardSet {
    int ActivityID = 0;
    int CardSetID = 0; // 0: the album as a whole
    std::string Reward, RewardNum;

    std::vector<TotalItemData> RewardTypeList() const { return Cells::Items(Cells::Numbers(Reward)); }
    std::vector<int> RewardNumList() const { return Cells::Numbers(RewardNum); }

    FIELDS(CardSet, void, ActivityID, CardSetID, Reward, RewardNum)
};

// The sets of each season, and what a complete one pays.
struct DTCardSetData : Table<DTCardSetData> {
    std::vector<CardSet> CardSets;

    std::vector<CardSet> GetCurrentCardSetsByActivityID(int activityId) const;

    FIELDS(DTCardSetData, void, CardSets)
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
