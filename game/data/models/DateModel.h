#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"

enum class LoginStatus { PRE_DO, TODAY, NEW_DAY, LONG_AGO }; // not looked at yet; last seen today, yesterday, earlier

struct DateModelData {
    DateTime LastLoginDate{2000, 1, 1};
    DateTime FirstLoginDate{2000, 1, 1};
    DateTime LastLoginDate_WelcomeBack{2000, 1, 1};
    int ContinuousLoginDay = 0; // after the first
    int DaysElsewhere = 0;      // with the game, on the phone whose progress goes on here

    ::LoginStatus LoginStatus = ::LoginStatus::PRE_DO; // these two are found anew in each run
    DateTime TodayEndTime{2000, 1, 1};

    FIELDS(DateModelData, void, LastLoginDate, FirstLoginDate, LastLoginDate_WelcomeBack, ContinuousLoginDay,
           DaysElsewhere)
};

// Knows when a new day begins, by the clock of the device: at local midnight. A clock that was set back never brings a
// day twice.
class DateModel : public BaseModel<DateModel, DateModelData> {
public:
    void RefreshDate(const Action& newDayEvent); // every frame; it looks closely now and then
    bool IsClockRolledBack(DateTime now) const;
    void CorrectClockRollback(DateTime now);
    static DateTime GetTodayEndTime(DateTime now) { return now.Date().AddDays(1); }
    LoginStatus CheckLoginStatus(DateTime now) const;
    void GoOnFrom(int days); // with the game, as progress from another phone says

    DateTime LastLoginDate_WelcomeBack() const { return Data.LastLoginDate_WelcomeBack; }
    void SetLastLoginDate_WelcomeBack(DateTime date); // only later ones count

private:
    void BeginDay(DateTime now, const Action& newDayEvent);
    void CountLogin(DateTime now, const Action& newDayEvent);
    int DaysHere(DateTime now) const { return (now.Date() - Data.FirstLoginDate.Date()).Days() + 1; }

    int lastLook = -1000; // a frame

    FIELDS(DateModel, void)
};
