#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"

struct VacuumCleanerModelData {
    DateTime startTime;
    bool isStart = false;
    bool isGuide = false;
    int curProgress = 0;
    int lastRecordProgress = 0; // as the menu last showed it
    int levelCollectNum = 0;    // of the last level won, and not yet flown in

    FIELDS(VacuumCleanerModelData, void, startTime, isStart, isGuide, curProgress, lastRecordProgress, levelCollectNum)
};

// The Cleaner Bot: ten levels won in a weekend bring a robot that clears tiles, until a level is lost.
class VacuumCleanerModel : public BaseModel<VacuumCleanerModel, VacuumCleanerModelData> {
public:
    DateTime StartTime(); // Friday, 15:00
    void SetStartTime();
    DateTime EndTime() const { return Data.startTime.AddDays(2); }
    void SetLevelCollectNum(int num) { Set(Data.levelCollectNum, num); }
    int CurProgress() const { return Data.curProgress; }
    void SetCurProgress(int progress) { Set(Data.curProgress, std::min(progress, Full)); }
    bool IsActive() const { return Data.curProgress >= Full; }
    void Reset();
    void GameLose();

private:
    static constexpr int Full = 10;

    FIELDS(VacuumCleanerModel, void)
};
