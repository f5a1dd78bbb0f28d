/*
 * Keeps records under dates, sets the clock back and checks which one comes back: the one that was
 * closed at a time that now lies ahead.
 */
#include "game/data/models/ClosedRecords.h"
#include "tests/GameUnderTest.h"

namespace {

class ClosedRecordsTest : public GameUnderTest {};

} // namespace

TEST_F(ClosedRecordsTest, what_a_clock_ahead_has_ended_goes_on_however_seldom_the_player_comes)
{
    constexpr int Visits = 12;
    ClosedRecords closed("Test");
    DateTime day(2026, 5, 4);
    for (int visit = 0; visit < Visits; ++visit, day = day.AddDays(10)) {
        engine.clock.RunByHand(day);
        closed.Keep(visit);
    }
    // The visits run from 4 May to 22 August. Record 12 is kept on the 24th and the clock then
    // goes back to the 23rd, so it alone lies ahead.
    engine.clock.RunByHand(day.AddDays(-8)); // two days after the last visit
    closed.Keep(Visits);
    engine.clock.RunByHand(day.AddDays(-9));
    EXPECT_EQ(closed.TakeBack<int>(), Visits);
}

TEST_F(ClosedRecordsTest, a_clock_that_is_set_right_in_two_steps_brings_back_what_was_there)
{
    constexpr int June = 1, October = 2;
    const auto closeAt = [&](DateTime day, int record) {
        engine.clock.RunByHand(day);
        ClosedRecords closed("Test"); // the game begins anew each time
        closed.Look();
        closed.Keep(record);
    };
    closeAt({2026, 6, 1}, 0);
    closeAt({2026, 10, 1}, June);
    closeAt({2026, 6, 27}, October);
    engine.clock.RunByHand({2026, 6, 23});
    // On 23 June the records of 27 June and 1 October both lie ahead; the one closed first comes
    // back.
    EXPECT_EQ(ClosedRecords("Test").TakeBack<int>(), June);
    EXPECT_FALSE(ClosedRecords("Test").TakeBack<int>()) << "once";
}
