#pragma once

#include "game/events/common/EventModel.h"
#include "game/events/common/Ladder.h"

struct GoldCollectionData {
    int activityID = 0;
    int currentIndex = 1; // the first cart that has not been paid
    int totalCollectNum = 0;
    int lastRecordTotalCollectNum = 0; // as the screens last showed it
    int levelCollectNum = 0;           // of the last level won, and not yet flown in
    DateTime endTime;
    bool showedFirstMenu = false; // the player knows of it: there is gold in the levels

    FIELDS(GoldCollectionData, void, activityID, currentIndex, totalCollectNum, lastRecordTotalCollectNum,
           levelCollectNum, endTime, showedFirstMenu)
};

// The mine: gold tiles found in levels during a week fill one cart after the other, and each full one pays. It is over
// when all are full or the week has ended, and then a new one begins.
class GoldCollectionModel : public EventModel<GoldCollectionModel, GoldCollectionData> {
public:
    static bool IsUnlocked();
    static bool IsInSight(); // its button tells from which level on it is there
    DateTime EndTime() const;
    Ladder Carts() const;

    bool CanOpen() const { return IsUnlocked() && !Data.showedFirstMenu && Carts().Count() > 0; }
    void Open() { Set(Data.showedFirstMenu, true); }
    bool IsOpen() const { return Data.showedFirstMenu; }
    bool IsComplete() const { return Data.currentIndex > Carts().Count(); }
    bool IsOver() const;
    bool IsTimeUp() const;

    void AddGold(int found); // of a level that was won
    bool IsRewardDue() const { return Carts().CanReachIndex(Data.totalCollectNum) >= Data.currentIndex; }
    bool HasNews() const { return Data.lastRecordTotalCollectNum < Data.totalCollectNum || IsRewardDue(); }
    void SeeAll() { Set(Data.lastRecordTotalCollectNum, Data.totalCollectNum); } // nothing of it is news any more
    std::vector<ItemData> TakeRewards();                                         // of all full carts, once
    std::vector<ItemData> Settle();                                              // the same, and the event is closed

    GoldCollectionData GetLocalModel() override;

protected:
    void FollowCalendar(DateTime now) override;

private:
    FIELDS(GoldCollectionModel, void)
};
