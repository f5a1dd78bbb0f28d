#include "tests/game/events/common/WrongClock.h"

TEST_P(WrongClock, uses_up_no_event_to_come)
{
    const DateTime today(2027, 1, 20, 16);
    constexpr int UntilNext = 40, Watched = 60;
    const auto usual = EndsFrom(today.AddDays(UntilNext), Watched);
    for (const int ahead : {35, 61, 300})
        for (const bool isFinished : {false, true}) {
            EndsFrom(today, 1);
            EndsFrom(today.AddDays(ahead), 5);
            if (isFinished)
                GetParam().finish();
            EndsFrom(today, UntilNext);
            EXPECT_EQ(EndsFrom(today.AddDays(UntilNext), Watched), usual) << ahead << " days, " << isFinished;
        }
}
