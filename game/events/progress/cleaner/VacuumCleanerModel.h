#pragma once

#include "game/events/common/EventModel.h"

struct VacuumCleanerModelData {
    DateTime startTime;
    bool isStart = false; // the player was told
    bool isGuide = false;
    bool isWakingSeen = false;
    int curProgress = 0;
    int lastRecordProgress = 0; // as the menu last showed it
    int levelCollectNum = 0;    // of the last level won, and not yet flown in

    FIELDS(VacuumCleanerModelData, void, startTime, isStart, isGuide, isWakingSeen, curProgress, lastRecordProgress,
           levelCollectNum)
};

// The Cleaner Bot: ten levels won in a weekend wake a robot that clears tiles, until a level is lost.
class VacuumCleanerModel : public EventModel<VacuumCleanerModel, VacuumCleanerModelData> {
public:
    static constexpr int Full = 10;

    static bool IsUnlocked();
    static bool IsInSight(); // its button tells from which level on it is there

    DateTime EndTime() const { return Data.startTime.AddDays(2); }
    bool IsOn() const { return Data.startTime <= DateTime::Now() && DateTime::Now() <= EndTime(); }
    bool IsOver() const; // and the player has not been told yet, on the same evening
    bool IsActive() const { return Data.curProgress >= Full && DateTime::Now() <= EndTime(); }
    bool HasJustWoken() const { return IsActive() && IsOn() && !Data.isWakingSeen; }
    void SetCurProgress(int progress) { Set(Data.curProgress, progress); }
    void CountWin();
    void GameLose(); // the robot goes back to sleep

protected:
    void FollowCalendar(DateTime now) override;

private:
    FIELDS(VacuumCleanerModel, void)
};
