/*
 * Adds cheats that drive the balloon race through its model: one opens it, one counts a level as
 * won, and one gives the robots flying time.
 */
#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/framework/Cheats.h"

namespace {

BalloonRiseModel& Race()
{
    return BalloonRiseModel::Now();
}

void Open()
{
    // Both dates go back to the minimum before the model is asked to open, so that it doesn't see
    // those of an earlier race.
    Race().Data.balloonDailyTriggerSealLocalDate = DateTime::Min;
    Race().Data.endTime = DateTime::Min;
    Race().TryOpenFromActivityTrigger(DateTime::Now());
}

void LetOthersFly(int minutes)
{
    constexpr float Minute = 60;
    // Minute by minute for all robots in turn, so that none gets its whole time before the others
    // have moved.
    for (int i = 0; i < minutes; ++i)
        for (int robot = 0; robot < std::ssize(Race().Data.robotPlayerDatas); ++robot)
            Race().SimulateRobotTimeAdd(robot, Minute);
}

} // namespace

CHEATS(Resource, {{100, "Balloons", "Balloons: open the race", Open},
                  {101, "BalloonWin", "Balloons: a level won", [] { Race().GameWin(); }},
                  {.order = 102,
                   .name = "BalloonOthers",
                   .label = "Balloons: the others fly for {0} minutes",
                   .pressWith = LetOthersFly,
                   .number = {.usual = [] { return 5; }}}})
