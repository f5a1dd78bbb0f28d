#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"

struct PinataData {
    DateTime endTime;
    int currentIndex = 0;
    int totalCollectNum = 0;
    int levelCollectNum = 0;
    int popupIndex = 0;    // the highest reward whose popup was shown
    int lastLoseLevel = 0; // which offers no bats again
    bool isFirstPlay = true;
    bool showedStartPanel = false; // today
    bool showedEndPanel = false;
    DateTime DateTimeUTC; // when the player last began

    FIELDS(PinataData, void, endTime, currentIndex, totalCollectNum, levelCollectNum, popupIndex, lastLoseLevel,
           isFirstPlay, showedStartPanel, showedEndPanel, DateTimeUTC)
};

// Bats found in levels, and the rewards they lead to.
class PinataModel : public BaseModel<PinataModel, PinataData> {
public:
    DateTime EndTime(); // from the schedule when none is known
    void SetEndTime(DateTime time) { Set(Data.endTime, time); }
    void SetCurrentIndex(int index) { Set(Data.currentIndex, index); }
    void SetTotalCollectNum(int num) { Set(Data.totalCollectNum, num); }
    void SetLevelCollectNum(int num) { Set(Data.levelCollectNum, num); }
    void SetShowedStartPanel(bool is) { Set(Data.showedStartPanel, is); }
    void SetShowedEndPanel(bool is) { Set(Data.showedEndPanel, is); }
    void SetRecordDateTime(DateTime utc) { Set(Data.DateTimeUTC, utc); }
    bool IsHaveRecordToday() const { return Data.DateTimeUTC.ToLocal().Date() >= DateTime::Today(); }

private:
    FIELDS(PinataModel, void)
};
