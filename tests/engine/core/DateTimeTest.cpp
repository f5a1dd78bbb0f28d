/*
 * Checks dates against known ticks, through text and back, across time zones, and as the clock
 * moves them. Local dates and Now depend on the Clock that lives in the test, so each of these
 * tests makes one before its dates.
 */
#include "engine/core/DateTime.h"
#include "engine/core/Clock.h"
#include "tests/MachineSetting.h"

#include <gtest/gtest.h>

TEST(DateTime, knows_the_calendar)
{
    EXPECT_EQ(DateTime(1, 1, 1).Ticks(), 0);
    EXPECT_EQ(DateTime(1970, 1, 1).Ticks(), 621355968000000000);
    // A second has 10,000,000 ticks, and the last date stands on the last tick of its second.
    EXPECT_EQ(DateTime(9999, 12, 31, 23, 59, 59).Ticks(), DateTime::Max.Ticks() - 9999999);
    // The range holds 29 February 2000, a leap day that the rule for full centuries would strike
    // out but the rule for 400 years keeps.
    for (DateTime day(1999, 12, 1); day < DateTime(2001, 4, 1); day = day.AddDays(1))
        EXPECT_EQ(DateTime(day.Year(), day.Month(), day.Day()), day);
    EXPECT_EQ(DateTime(2026, 12, 22).DayOfWeek(), 2);
    EXPECT_EQ(DateTime(2024, 12, 31).DayOfYear(), 366);
    EXPECT_EQ(DateTime(2024, 1, 31).AddMonths(1), DateTime(2024, 2, 29));
    EXPECT_EQ(DateTime(2024, 2, 29).AddYears(-1), DateTime(2023, 2, 28));
    EXPECT_THROW(DateTime(2023, 2, 29), std::out_of_range);
}

TEST(DateTime, survives_being_written_and_read)
{
    Clock clock;
    clock.SetZone(TimeSpan(5, 30, 0));
    const DateTime dates[] = {DateTime::Min, DateTime(2026, 3, 2, 4, 5, 6, DateTime::Kind::Utc),
                              DateTime(2026, 3, 2, 4, 5, 6, DateTime::Kind::Local).AddMilliseconds(120)};
    for (const DateTime& date : dates) {
        DateTime read;
        EXPECT_TRUE(read.SetText(date.ToText())) << date.ToText();
        EXPECT_EQ(read, date) << date.ToText();
        EXPECT_EQ(read.GetKind(), date.GetKind());
    }
    // The fraction drops its closing zeros, so 120 milliseconds become .12, and the offset is the
    // zone of the clock.
    EXPECT_EQ(dates[2].ToText(), "2026-03-02T04:05:06.12+05:30");
}

// Summer time begins at midnight in Chile, Lebanon and some more: that day has none.
TEST(DateTime, stays_in_its_day_where_the_clock_leaps_over_midnight)
{
    const Clock clock;
    // One zone west and one east of Greenwich. Both leap on the first Sunday of September at 0:00,
    // which in 2026 is the 6th.
    for (const char* zone : {"STD4DST,M9.1.0/0,M4.1.0/0", "STD-2DST,M9.1.0/0,M4.1.0/0"}) {
        const MachineSetting there("TZ", zone);
        const DateTime midnight(2026, 9, 6, 0, 0, 0, DateTime::Kind::Local);
        // Midnight does not exist on that day, so the way through UTC comes back as one o'clock.
        EXPECT_EQ(midnight.ToUtc().ToLocal(), midnight.AddHours(1)) << zone;
        DateTime read;
        EXPECT_TRUE(read.SetText(midnight.ToText()));
        EXPECT_EQ(read, midnight) << zone;
    }
}

TEST(DateTime, reads_the_dates_of_tables_and_refuses_others)
{
    DateTime date;
    for (const char* text : {"2026/03/02 04:05:06", "2026/3/2 4:5:6", "2026-03-02 04:05:06", "2026-03-02T04:05:06"}) {
        EXPECT_TRUE(DateTime::TryParse(text, date)) << text;
        EXPECT_EQ(date, DateTime(2026, 3, 2, 4, 5, 6)) << text;
    }
    for (const char* text :
         {"", "2026/13/01", "2026/02/30 00:00:00", "2026/03/02 24:00:00", "tomorrow", "2026/03/02 x"})
        EXPECT_FALSE(DateTime::TryParse(text, date)) << text;
}

TEST(Clock, moves_only_by_hand_once_it_is_told_to)
{
    Clock clock;
    clock.SetZone(TimeSpan(-3, 0, 0));
    clock.RunByHand(DateTime(2026, 3, 1, 23, 59, 59));
    clock.SetScale(2);
    clock.BeginFrame(1);
    // The date moves by the plain second, from 23:59:59 to midnight; the scale of 2 changes only
    // Delta. In the zone of -3 hours UTC is then 3 o'clock.
    EXPECT_EQ(DateTime::Now(), DateTime(2026, 3, 2));
    EXPECT_EQ(DateTime::UtcNow(), DateTime(2026, 3, 2, 3));
    EXPECT_FLOAT_EQ(clock.Delta(), 2);
    EXPECT_FLOAT_EQ(clock.UnscaledDelta(), 1);
    clock.Advance(TimeSpan(-24, 0, 0));
    EXPECT_EQ(DateTime::Today(), DateTime(2026, 3, 1));
}
