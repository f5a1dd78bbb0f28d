/*
 * Finds what a stage's chest holds for a player's level; a table row has to match both the stage
 * and the level bracket.
 */
#include "game/events/competitions/balloon/DTBalloonRiseReward.h"

#include "game/data/tables/CardRewards.h"
#include "game/data/tables/Cells.h"
#include "game/framework/Log.h"

std::vector<ItemData> BalloonRiseStage::Rewards() const
{
    return Cells::Rewards(WithCards(Reward, CardReward), WithCards(RewardNum, CardRewardNum));
}

std::vector<ItemData> DTBalloonRiseReward::RewardsOf(int stage, int startLevel) const
{
    constexpr int Step = 50, LastStep = 150, Highest = 9999;
    // Integer division drops the rest: level 49 gives 50, 50 gives 100, and 150 gives 200, which
    // is past LastStep and so looks for 9999.
    const int bracket = startLevel / Step * Step + Step;
    for (const BalloonRiseStage& row : BalloonRiseStages)
        if (row.Stage == stage && row.LevelCondition == (bracket > LastStep ? Highest : bracket))
            return row.Rewards();
    Log::Error("Balloon Rise: no chest for stage {0} from level {1}", stage, startLevel);
    return {};
}
