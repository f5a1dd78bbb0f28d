/*
 * Moves the robots in two ways: Update() passes on the time of each frame, and UpdateRobotScore()
 * lets each robot catch up with the clock, settles who came first and saves. Both leave the robots
 * alone once the stage is finished.
 */
#include "game/events/competitions/balloon/BalloonRiseActivityManager.h"

#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/framework/Dice.h"
#include "game/framework/tasks/TaskComponent.h"

REGISTER(TaskComponent::Managers, 80, BalloonRiseActivityManager,
         [] { return std::make_unique<BalloonRiseActivityManager>(); })

void BalloonRiseActivityManager::Update(float elapseSeconds, float realElapseSeconds)
{
    MySelf::Model::BalloonRiseData& race = BalloonRiseModel::Instance().Data;
    if (race.robotPlayerDatas.empty() || DateTime::Now() > race.stageEndTime)
        return;
    for (BalloonRiseRobotPlayer& robot : race.robotPlayerDatas)
        if (!race.checkIsFinishStage)
            robot.UpdateByTime(elapseSeconds, realElapseSeconds);
}

// Of several who arrived meanwhile, one was first.
void BalloonRiseActivityManager::UpdateRobotScore()
{
    BalloonRiseModel& race = BalloonRiseModel::Instance();
    if (race.Data.checkIsFinishStage || race.Data.robotPlayerDatas.empty())
        return;
    // Points into the list of robots, which must not grow or shrink before the scores are
    // corrected below.
    std::vector<BalloonRiseRobotPlayer*> arrived;
    for (BalloonRiseRobotPlayer& robot : race.Data.robotPlayerDatas) {
        robot.CheckTimeAfterLoad();
        if (robot.Score() >= race.Data.stageTarget)
            arrived.push_back(&robot);
    }
    if (arrived.size() > 1) {
        const BalloonRiseRobotPlayer* const first = Dice().Choose(arrived);
        // With a target of 10 and three at the goal, one keeps its score and the other two go back
        // to 9.
        for (BalloonRiseRobotPlayer* robot : arrived)
            if (robot != first)
                robot->RealScore = static_cast<float>(race.Data.stageTarget - 1);
    }
    // Saved even if nobody arrived, as the robots have caught up with the clock by now.
    race.SaveToLocal();
}
