// The warnings of those events that live in the player's records alone.

#include "game/data/models/BalloonRiseModel.h"
#include "game/flow/ProcedureUtil.h"
#include "game/level/lost/LoseReward.h"

namespace {

using Warning = std::optional<LoseReward>;

std::string Progress(int done, int whole)
{
    return std::to_string(done) + "/" + std::to_string(whole);
}

} // namespace

LOSE_REWARD(RushRank, []() -> Warning {
    const auto& race = BalloonRiseModel::Instance().Data;
    if (race.score == 0 || ProcedureUtil::IsPlayingCalendarChallenge())
        return {};
    return LoseReward{Progress(race.score, race.stageTarget), "Balloon", "", "LoseReward.{0}Splash Dash{1}"};
})
