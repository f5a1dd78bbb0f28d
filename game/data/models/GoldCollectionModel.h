#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"

struct GoldCollectionData {
    int activityID = -1;
    int currentIndex = 0; // the next reward
    int totalCollectNum = 0;
    int lastRecordTotalCollectNum = 0; // as the screens last showed it
    int levelCollectNum = 0;           // of the last level won, and not yet flown in
    DateTime endTime;
    bool showedFirstMenu = false;
    bool showedLastMenu = false;

    FIELDS(GoldCollectionData, void, activityID, currentIndex, totalCollectNum, lastRecordTotalCollectNum,
           levelCollectNum, endTime, showedFirstMenu, showedLastMenu)
};

// Gold tiles found in levels during a week, and the rewards they lead to.
class GoldCollectionModel : public BaseModel<GoldCollectionModel, GoldCollectionData> {
public:
    void SetActivityID(int id) { Set(Data.activityID, id); }
    void SetCurrentIndex(int index) { Set(Data.currentIndex, index); }
    void SetTotalCollectNum(int num) { Set(Data.totalCollectNum, num); }
    void SetLevelCollectNum(int num) { Set(Data.levelCollectNum, num); }
    void SetEndTime(DateTime time) { Set(Data.endTime, time); }
    void SetShowedFirstMenu(bool is) { Set(Data.showedFirstMenu, is); }
    void SetShowedLastMenu(bool is) { Set(Data.showedLastMenu, is); }

private:
    FIELDS(GoldCollectionModel, void)
};
