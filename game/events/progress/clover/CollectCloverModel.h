#pragma once

#include "game/events/common/EventModel.h"
#include "game/events/common/Ladder.h"

struct CollectCloverData {
    int CurrentIndex = 1; // the first bunch that has not been paid
    int TotalCollectNum = 0;
    int LastCollectNum = 0; // as the bar last showed it
    DateTime EndDate;
    bool UnlockMapTaskBar = false; // its lock has sprung open

    FIELDS(CollectCloverData, void, CurrentIndex, TotalCollectNum, LastCollectNum, EndDate, UnlockMapTaskBar)
};

// Clovers, gathered into bunches: from Monday afternoon to Friday, and again over the weekend.
class CollectCloverModel : public EventModel<CollectCloverModel, CollectCloverData> {
public:
    static int UnlockLevel();
    bool IsLocked() const;
    Ladder Bunches() const;
    void AddClovers(int found);
    bool IsRewardDue() const { return Bunches().CanReachIndex(Data.TotalCollectNum) >= Data.CurrentIndex; }
    std::vector<ItemData> TakeRewards(); // of all full bunches, once

    CollectCloverData GetLocalModel() override;

protected:
    void FollowCalendar(DateTime now) override;

private:
    FIELDS(CollectCloverModel, void)
};
