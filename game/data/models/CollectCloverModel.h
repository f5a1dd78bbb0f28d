#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"

struct CollectCloverData {
    int CurrentIndex = 0;
    int TotalCollectNum = 0;
    DateTime EndDate;
    bool UnlockMapTaskBar = false;
    int LastCollectNum = 0; // as the bar last showed it
    int TotalUsedLevel = 0;

    FIELDS(CollectCloverData, void, CurrentIndex, TotalCollectNum, EndDate, UnlockMapTaskBar, LastCollectNum,
           TotalUsedLevel)
};

// The clovers that the task bar on the map asks for.
class CollectCloverModel : public BaseModel<CollectCloverModel, CollectCloverData> {
public:
    void SetCurrentIndex(int index) { Store(Data.CurrentIndex, index); }
    void SetTotalCollectNum(int num) { Store(Data.TotalCollectNum, num); }
    void SetEndDate(DateTime date) { Store(Data.EndDate, date); }

private:
    FIELDS(CollectCloverModel, void)
};
