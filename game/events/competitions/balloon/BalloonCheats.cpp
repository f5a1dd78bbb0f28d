#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/tools/cheats/Cheats.h"

namespace {

BalloonRiseModel& Race()
{
    return BalloonRiseModel::Instance();
}

void Open()
{
    Race().Data.balloonDailyTriggerSealLocalDate = DateTime::Min;
    Race().Data.endTime = DateTime::Min;
    Race().TryOpenFromActivityTrigger(DateTime::Now());
}

} // namespace

CHEATS(Resource, {{100, "Balloons", "Balloons: open the race", Open},
                  {101, "BalloonWin", "Balloons: a level won", [] { Race().GameWin(); }}})
