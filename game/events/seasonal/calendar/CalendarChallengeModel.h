#pragma once

#include "engine/core/DateTime.h"
#include "game/data/items/ItemData.h"
#include "game/data/models/BaseModel.h"
#include "game/framework/Constant.h"

#include <array>
#include <map>
#include <optional>
#include <vector>

struct CalendarChallengeData {
    std::map<std::string, int> FinishDays;         // by day, "2026-03-05": how often its puzzle was solved
    std::map<std::string, int> MonthlyChestStatus; // by month, "2026-03": chests that were opened
    std::map<std::string, int> DailyLevelNum;      // by day: the level that was dealt to it
    std::vector<int> RandomLevelQueue;             // all that were ever dealt
    std::vector<int> EasyRandomLevelQueue;         // and those that come next
    std::vector<int> HardRandomLevelQueue;
    DateTime LastWinDate; // the day whose bloom has not been seen yet; Min: none
    DateTime StartedDay;  // whose puzzle was neither won nor lost yet; Min: none
    int RandomCount = 0;  // 0: an easy one is next, 1 and 2: hard ones

    FIELDS(CalendarChallengeData, void, FinishDays, MonthlyChestStatus, DailyLevelNum, RandomLevelQueue,
           EasyRandomLevelQueue, HardRandomLevelQueue, LastWinDate, StartedDay, RandomCount)
};

// A puzzle for every day, harder than the levels. Those of this month and the last one can be played until they are
// solved; so many solved days of a month open its four chests.
class CalendarChallengeModel : public BaseModelService<CalendarChallengeModel, CalendarChallengeData> {
public:
    enum StartType { Free, ForAd, ForCoins };

    static constexpr int UnlockLevel = Constant::GameConfig::UnlockCalendarChallengeLevel;
    static constexpr int Prize = 30; // coins, for each puzzle

    // --- The days
    bool CheckFinishDay(DateTime day) const;
    int GetChallengeProgressByMonth(DateTime month) const;       // days that are solved
    std::optional<DateTime> GetNearestUncompletedLevel() const;  // the latest that can be played
    static DateTime LastDay();                                   // the first that can: of the month before
    static std::array<int, 4> GetRewardNeedDays(DateTime month); // for its chests

    // --- Playing one
    void StartCalendarChallenge(DateTime day, StartType type);
    bool IsTodayFree() const; // its puzzle waits, and nobody has to pay for it
    bool IsPaidFor(DateTime day) const { return day == Data.StartedDay; } // the game was closed in the middle of it
    bool IsPlayingCalendarChallenge() const { return playing.has_value(); }
    std::optional<DateTime> Playing() const { return playing; }
    StartType ChallengeStartType() const { return startType; }
    int GetRandomLevel(); // of the day being played: the same one until it is solved
    bool WasLostBefore() const;
    void CalendarChallengeWin(); // pays at once; its menu shows the rest
    void CalendarChallengeFail();

    // --- What the menu still has to show
    bool NeedToShowAnim() const { return Data.LastWinDate != DateTime::Min; }
    void ForgetWin() { Set(Data.LastWinDate, DateTime::Min); }
    std::optional<int> DueChest() const; // that the last won day opens: 0 to 3
    std::vector<ItemData> OpenChest(int chest);
    std::optional<DateTime> LastFailDate;

    void FinishAllSince(DateTime first); // for developers

protected:
    CloudFields FieldsInCloud(CalendarChallengeData& record) override;
    void WhenRestored() override;

private:
    int Deal();

    std::optional<DateTime> playing;
    StartType startType = Free;
    std::map<std::string, int> levelPlayedTimes; // days that were lost since the start

    FIELDS(CalendarChallengeModel, void)
};
