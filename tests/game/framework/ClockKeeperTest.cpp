/*
 * Checks how the game's calendar follows a device clock that is moved forwards and back. Each step
 * sets the device and lets ClockKeeper look at it, and what was seen earlier decides whether a
 * step back is believed. The order of the steps is therefore part of each case, even where the
 * result is ignored.
 */
#include "game/framework/saves/ClockKeeper.h"
#include "tests/GameUnderTest.h"

namespace {

class ClockKeeperTest : public GameUnderTest {
protected:
    // What the game's calendar shows, to the minute, while the device shows that.
    std::string Calendar(DateTime device)
    {
        engine.clock.RunByHand(device);
        ClockKeeper::Look();
        return DateTime::Now().Format("yyyy-MM-dd HH:mm");
    }
};

} // namespace

TEST_F(ClockKeeperTest, a_clock_that_is_suddenly_behind_is_believed_after_a_day)
{
    EXPECT_EQ(Calendar({2026, 5, 4, 10}), "2026-05-04 10:00");
    // A year behind is not believed: the calendar goes on from the last time it showed, one minute
    // later.
    EXPECT_EQ(Calendar({2025, 5, 4, 10}), "2026-05-04 10:01");
    engine.clock.BeginFrame(90);
    ClockKeeper::Look();
    // 10:01 plus the 90 seconds of the frame.
    EXPECT_EQ(DateTime::Now(), DateTime(2026, 5, 4, 10, 2, 30)) << "and goes on";
    EXPECT_EQ(Calendar({2026, 5, 4, 12}), "2026-05-04 12:00") << "it is right again";
    EXPECT_EQ(Calendar({2025, 5, 4, 20}), "2026-05-04 12:01");
    // 25 hours after the look before, on the same late clock.
    EXPECT_EQ(Calendar({2025, 5, 5, 21}), "2025-05-05 21:00") << "it was ahead before";
    for (int day = 1; day < 4; ++day)
        EXPECT_EQ(Calendar({1970, 1, day, 1}).substr(0, 10), "2025-05-05") << "never";
}

TEST_F(ClockKeeperTest, a_clock_that_was_ahead_is_right_again_at_once)
{
    Calendar({2026, 5, 4, 10});
    Calendar({2026, 6, 4, 10});
    Calendar({2026, 6, 5, 9});
    Calendar({2026, 8, 5, 9}); // it was not enough yet
    // 23 hours after the first look, just as 23 hours passed on the clock that was a month ahead.
    // The times fit, so no day of waiting is needed.
    EXPECT_EQ(Calendar({2026, 5, 5, 9}), "2026-05-05 09:00");
    Calendar({2026, 6, 5, 9});
    EXPECT_EQ(Calendar({2026, 5, 5, 8, 50}), "2026-05-05 08:50") << "its owner had it ten minutes fast";
    Calendar({2026, 6, 5, 9});
    Calendar({2026, 5, 7, 9});
    EXPECT_EQ(Calendar({2026, 5, 5, 9}), "2026-05-05 09:00") << "it was set right in two steps";
}

TEST_F(ClockKeeperTest, a_clock_that_was_ahead_by_less_than_the_player_is_mostly_away_is_right_again_at_once)
{
    // Looks 24 hours apart teach it how long the player is usually away. The 12 hours ahead that
    // follow are less than that.
    for (int day = 1; day < 20; ++day)
        Calendar({2026, 5, day, 10});
    Calendar({2026, 5, 19, 22});
    EXPECT_EQ(Calendar({2026, 5, 19, 10, 5}), "2026-05-19 10:05");
}

TEST_F(ClockKeeperTest, a_clock_that_was_ahead_once_is_not_believed_when_it_is_behind_later)
{
    Calendar({2026, 5, 4, 10});
    Calendar({2026, 7, 4, 10});
    // The return at 11:00 already made up for the leap to July. The later step from 23:00 to 18:00
    // has no leap left to explain it.
    for (int hour = 11; hour < 24; ++hour)
        Calendar({2026, 5, 4, hour});
    EXPECT_EQ(Calendar({2026, 5, 4, 18}), "2026-05-04 23:01");
}
