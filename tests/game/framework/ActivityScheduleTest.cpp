/*
 * Checks the calendar arithmetic that decides which event runs at a given local time, when it ends
 * and which id it has. The functions get the time as an argument, so no clock is set and the cases
 * share no state. Most cases sit on a boundary or one second beside it, where an inclusive and an
 * exclusive end differ. The last test covers how ids and days from a save are carried over.
 */
#include "game/framework/tasks/ActivityPersistMigration.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"

#include <gtest/gtest.h>

using namespace ActivityScheduleHelper;

// 2026-03-23 is a Monday.
TEST(ActivitySchedule, every_day_belongs_to_one_of_two_events_until_its_midnight)
{
    for (int day = 23; day < 30; ++day) {
        // One second before the next midnight, so the last second still has to count for the day
        // that is ending.
        const DateTime lastMoment = DateTime(2026, 3, day + 1).AddSeconds(-1);
        // Monday, Wednesday and Friday of that week; the other four days belong to the second
        // event.
        const bool isLava = day == 23 || day == 25 || day == 27;
        EXPECT_EQ(IsLavaCalendarDay(lastMoment), isLava) << day;
        EXPECT_EQ(IsPkCalendarDay(lastMoment), !isLava) << day;
        // The id is the date written as one number: day 23 gives 20260300 + 23 = 20260323. That is
        // why the end of the day can be worked out from the id alone.
        EXPECT_EQ(GetNowActiveLavaActivityId(lastMoment), isLava ? 20260300 + day : -1);
        EXPECT_EQ(GetLavaDayEndFromActivityId(20260300 + day), DateTime(2026, 3, day + 1));
    }
    // Numbers that are no date, such as day 0 of a month or 31 February, give DateTime::Min and
    // not some neighbouring day.
    for (int noDay : {0, 5, 19700100, 20260231})
        EXPECT_EQ(GetLavaDayEndFromActivityId(noDay), DateTime::Min) << noDay;
}

TEST(ActivitySchedule, treasure_lasts_from_monday_to_friday_afternoon)
{
    // Both ends count as inside: Monday at midnight and Friday at 15:00 sharp. One second later
    // there is no period.
    for (DateTime inside : {DateTime(2026, 3, 23), DateTime(2026, 3, 27, 15)}) {
        auto period = GetEndlessTreasurePeriodOrNull(inside);
        ASSERT_TRUE(period);
        EXPECT_EQ(period->ActivityId, 20260323);
        EXPECT_EQ(period->Start, DateTime(2026, 3, 23));
        EXPECT_EQ(period->End, DateTime(2026, 3, 27, 15));
    }
    EXPECT_FALSE(GetEndlessTreasurePeriodOrNull(DateTime(2026, 3, 27, 15, 0, 1)));
    EXPECT_FALSE(GetEndlessTreasurePeriodOrNull(DateTime(2026, 3, 29, 23, 59, 59)));
    EXPECT_FALSE(GetEndlessTreasurePeriodByActivityIdOrNull(20260324)); // a Tuesday
    EXPECT_FALSE(GetEndlessTreasurePeriodByActivityIdOrNull(5));
}

TEST(ActivitySchedule, seasons_follow_each_other_without_a_gap)
{
    struct Case {
        DateTime now, end;
        int season, id;
    };
    // A season lasts 21 days, from 23 March 15:00 to 13 April 15:00. The moment of the end already
    // belongs to the next season, so 13 April 15:00 gives season 2 and id 100002. Before the first
    // season the answers are DateTime::Min, 0 and -1.
    for (const Case& c :
         {Case{{2026, 3, 23, 14, 59, 59}, DateTime::Min, 0, -1}, Case{{2026, 3, 23, 15}, {2026, 4, 13, 15}, 1, 100001},
          Case{{2026, 4, 13, 14, 59, 59}, {2026, 4, 13, 15}, 1, 100001},
          Case{{2026, 4, 13, 15}, {2026, 5, 4, 15}, 2, 100002}}) {
        const DateTime end = GetTilePassNowActivePeriodEndTime(c.now);
        EXPECT_EQ(end, c.end);
        EXPECT_EQ(GetTilePassCurPeriodsIdByEndDateTime(end), c.season);
        EXPECT_EQ(GetTilePassActivityIdForNow(c.now), c.id);
    }
    // A saved end counts only if it falls exactly on the end of a season. One second off gives -1,
    // and so does the anchor itself, where the first season begins and none has ended.
    EXPECT_EQ(GetTilePassActivityIdForSavedPeriodEnd(DateTime(2026, 4, 13, 15, 0, 1)), -1);
    EXPECT_EQ(GetTilePassActivityIdForSavedPeriodEnd(TilePassScheduleAnchorLocal), -1);
    // An end is turned into a number up to season 5000; beyond that the answer is 0.
    EXPECT_EQ(GetTilePassCurPeriodsIdByEndDateTime(TilePassScheduleAnchorLocal.AddDays(21 * 5000)), 5000);
    EXPECT_EQ(GetTilePassCurPeriodsIdByEndDateTime(TilePassScheduleAnchorLocal.AddDays(21 * 5001)), 0);
    EXPECT_EQ(GetTilePassNowActivePeriodEndTime(TilePassScheduleAnchorLocal.AddDays(21 * 4999)), DateTime::Min);
}

TEST(ActivitySchedule, weeks_and_windows_end_at_midnight)
{
    const DateTime sunday(2026, 3, 29, 23, 59, 59);
    EXPECT_EQ(GetLocalWeekMondayDate(sunday), DateTime(2026, 3, 23));
    EXPECT_EQ(NextWeekday({2026, 3, 27, 14, 59, 59}, 5, 15), DateTime(2026, 3, 27, 15));
    // The result lies strictly after the given time, so Friday 15:00 leads to the Friday a week
    // later.
    EXPECT_EQ(NextWeekday({2026, 3, 27, 15}, 5, 15), DateTime(2026, 4, 3, 15)) << "on the dot";
    EXPECT_EQ(GetGoldCollectionNowActiveEndTime(sunday), DateTime(2026, 3, 30));
    EXPECT_EQ(GetGoldCollectionNowActiveActivityId(sunday), 100002); // 20535 days after 1970 began
    EXPECT_NE(GetGoldCollectionNowActiveActivityId(sunday), GetGoldCollectionNowActiveActivityId(sunday.AddSeconds(1)));

    EXPECT_FALSE(IsWorldCupActivityOpen(DateTime(2026, 6, 21, 23, 59, 59)));
    // The window runs from 22 June up to, but not including, 27 July, and has the same dates in
    // 2027.
    EXPECT_EQ(GetWorldCupNowActivePeriodEndTime(DateTime(2026, 6, 22)), DateTime(2026, 7, 27));
    EXPECT_EQ(GetWorldCupNowActivePeriodEndTime(DateTime(2026, 7, 27)), DateTime::Min);
    EXPECT_EQ(GetWorldCupNowActivePeriodEndTime(DateTime(2027, 6, 22)), DateTime(2027, 7, 27));

    const DateTime evening(2026, 3, 23, 23);
    // The earliest of three times wins: the stage's own end, the coming midnight and the end of
    // the event, where DateTime::Min stands for no such end. From 23:00, two hours are cut to
    // midnight, or to 23:05 if the event ends then, while one minute stays 23:01.
    EXPECT_EQ(ClampBalloonRiseStageEndLocal(evening, evening.AddHours(2), DateTime::Min), DateTime(2026, 3, 24));
    EXPECT_EQ(ClampBalloonRiseStageEndLocal(evening, evening.AddHours(2), evening.AddMinutes(5)),
              evening.AddMinutes(5));
    EXPECT_EQ(ClampBalloonRiseStageEndLocal(evening, evening.AddMinutes(1), DateTime::Min), evening.AddMinutes(1));
}

TEST(ActivitySchedule, follows_what_was_saved)
{
    using namespace ActivityPersistMigration;
    constexpr int Today = 20260325;
    struct Case {
        int saved;
        bool hasReward;
        int today, expected;
    };
    // 5 is an id that is no date. With a reward it becomes today's id, or stays 5 if today has
    // none (-1); without a reward it is dropped. An id that is a date stays, even if it is not
    // today's.
    for (auto [saved, hasReward, today, expected] :
         {Case{5, true, Today, Today}, {5, true, -1, 5}, {5, false, Today, -1}, {20260323, false, Today, 20260323}})
        EXPECT_EQ(NormalizeLegacyLavaCurrentActivityId(saved, hasReward, today), expected) << saved << " " << today;

    const DateTime day(2026, 3, 24);
    // A reset needs three things: a saved day, a different day now, and that this day is one of
    // the event's. The last argument tells the third.
    EXPECT_FALSE(ShouldResetPkRankForNewPkDay(DateTime::Min, day, true));
    EXPECT_FALSE(ShouldResetPkRankForNewPkDay(day, day.AddHours(9), true));
    EXPECT_FALSE(ShouldResetPkRankForNewPkDay(day, day.AddDays(1), false));
    EXPECT_TRUE(ShouldResetPkRankForNewPkDay(day, day.AddDays(2), true));
    EXPECT_EQ(NextPkCalendarAnchorAfterLoad(DateTime::Min, day, true), day);
    // Loading fills in a missing day but does not move a saved one. If it moved to the 26th here,
    // the check above would see the same day twice and the reset would be missed.
    EXPECT_EQ(NextPkCalendarAnchorAfterLoad(day, day.AddDays(2), true), day);
}
