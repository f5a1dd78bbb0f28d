/*
 * Lets the robots gain and lose score over time. UpdateByTime runs two separate timers, one for
 * Rise and one for MayFall, while CheckTimeAfterLoad replays missed rises from SaveTime. RealScore
 * is a fraction, and the rounded Score is what ranks and panels use; when a rise changes it,
 * TellChange stamps UpdateTime, fires the event and, at the target, marks the stage as finished.
 * The chances of both depend on how the player stands, which is worked out anew through the model.
 */
#include "game/events/competitions/balloon/BalloonRisePlayer.h"

#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/framework/Dice.h"
#include "game/framework/Log.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/OnRobotsScoreUpdateEventArgs.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

constexpr float ShortestRise = 60, LongestRise = 240, LongestRiseWhileAway = 360; // seconds
constexpr float ShortestFall = 60, LongestFall = 120;

float BonusOf(int grade)
{
    // Grade 3 takes index 2 and gets 1.0; a grade outside 1 to 6 gets nothing.
    constexpr std::array Bonus{0.7f, 0.85f, 1.0f, 1.5f, 1.8f, 2.0f};
    return grade >= 1 && grade <= static_cast<int>(Bonus.size()) ? Bonus[static_cast<size_t>(grade - 1)] : 0;
}

} // namespace

int BalloonRisePlayerBase::Score() const
{
    // By default nearbyint takes halves to the even number: 2.5 counts as 2, and 3.5 as 4 if the
    // target allows.
    return std::clamp(static_cast<int>(std::nearbyint(RealScore)), 0, BalloonRiseModel::Instance().Data.stageTarget);
}

BalloonRiseRobotPlayer::BalloonRiseRobotPlayer()
    : addTriggerTime(Dice().Range(ShortestRise, LongestRise)),
      subtractTriggerTime(Dice().Range(ShortestFall, LongestFall))
{
}

void BalloonRiseRobotPlayer::InitRobot(const std::string& name, int avatar)
{
    SerialNumber = "robot";
    Name = name;
    Avatar = avatar;
    UpdateTime = SaveTime = DateTime::Now();
    RealScore = 0;
    RecordScore = 0;
    RobotGrade = GetRandomGrade();
}

// The share of each grade in a hundred, from the highest down; the later the stage, the stronger.
int BalloonRiseRobotPlayer::GetRandomGrade()
{
    const int stage = BalloonRiseModel::Instance().Data.stage;
    const int strongest = stage == 1 ? 3 : stage == 2 ? 4 : 6;
    const int strongShares = 15 * (strongest - 2); // all but the two weakest have 15 each, those have 20
    // In stage 2 the strongest is 4 and the strong shares are 30, so of 70 draws 0 to 14 give
    // grade 4, 15 to 29 grade 3, 30 to 49 grade 2 and 50 to 69 grade 1.
    const int draw = Dice().Range(0, strongShares + 40);
    return draw < strongShares ? strongest - draw / 15 : draw < strongShares + 20 ? 2 : 1;
}

float BalloonRiseRobotPlayer::CalculateScore(float seconds) const
{
    const bool isPlayerAhead = BalloonRiseModel::Instance().RankNow() == 1;
    // No gain in one case of three while the player leads, else in one of two, so the robots press
    // a leading player harder.
    if (Dice().Range(0, isPlayerAhead ? 3 : 2) == 0)
        return 0;
    // A wait of 120 seconds at grade 3 gives 0.1 + 0.07 + 1.0, about 1.17.
    return seconds * 0.05f / 60 + 1.0f / 14 + BonusOf(RobotGrade);
}

float BalloonRiseRobotPlayer::CalculateSubtractScore()
{
    BalloonRiseModel& race = BalloonRiseModel::Instance();
    const std::vector<BalloonRisePlayerBase*> players = race.BalloonRisePlayerDatas();
    const bool isPlayerWell = race.Data.rank < 4 || (!players.empty() && players.front()->Score() == race.Data.score);
    // The chance is 20 in 100 while the player does well and 75 otherwise. SubtractScore adds up
    // over the calls and is returned even when nothing was added.
    if (Dice().Range(1, 101) < (isPlayerWell ? 21 : 76))
        SubtractScore += BonusOf(RobotGrade);
    return SubtractScore;
}

void BalloonRiseRobotPlayer::UpdateByTime(float, float realElapseSeconds)
{
    // A robot at the target stays there and can no longer fall.
    if (Score() >= BalloonRiseModel::Instance().Data.stageTarget)
        return;
    if ((addTimeCounter += realElapseSeconds) >= addTriggerTime)
        Rise();
    // Asked again, since Rise may just have brought it to the target.
    const bool hasArrived = Score() >= BalloonRiseModel::Instance().Data.stageTarget;
    if ((subtractTimeCounter += realElapseSeconds) >= subtractTriggerTime && !hasArrived)
        MayFall();
}

void BalloonRiseRobotPlayer::Rise()
{
    const int lastScore = Score();
    RealScore += CalculateScore(addTriggerTime);
    SaveTime = DateTime::Now();
    addTimeCounter = 0;
    addTriggerTime = Dice().Range(ShortestRise, LongestRise);
    TellChange(lastScore);
    BalloonRiseModel::Instance().SaveToLocal();
}

void BalloonRiseRobotPlayer::MayFall()
{
    const float drop = CalculateSubtractScore();
    SaveTime = DateTime::Now();
    subtractTimeCounter = 0;
    subtractTriggerTime = Dice().Range(ShortestFall, LongestFall);
    // The robot falls to 0 at once or not at all. With a RealScore of 2.2 at grade 3, sums of 1.0
    // and 2.0 wait, and 3.0 takes it down and clears the sum.
    if (drop > RealScore && RealScore != 0) {
        Log::Debug("Robot {0}'s LastRealScore is {1}, Subtract {2} to 0.", Name, RealScore, drop);
        SubtractScore = RealScore = 0;
        UpdateTime = SaveTime;
        GameManager::Event().Fire(nullptr, OnRobotsScoreUpdateEventArgs::Create(RobotType::BalloonRiseRobot));
    }
    BalloonRiseModel::Instance().SaveToLocal();
}

void BalloonRiseRobotPlayer::TellChange(int lastScore)
{
    // RealScore can grow without a visible step: 1.64 and 2.46 both count as 2, and UpdateTime
    // must then stay as it is for ties.
    if (Score() == lastScore)
        return;
    UpdateTime = SaveTime;
    GameManager::Event().Fire(nullptr, OnRobotsScoreUpdateEventArgs::Create(RobotType::BalloonRiseRobot));
    Log::Debug("Robot {0}'s LastScore is {1}, current Score is {2}.", Name, lastScore, Score());
    if (Score() >= BalloonRiseModel::Instance().Data.stageTarget)
        BalloonRiseModel::Instance().SetCheckIsFinishStage(true);
}

void BalloonRiseRobotPlayer::CheckTimeAfterLoad()
{
    const MySelf::Model::BalloonRiseData& race = BalloonRiseModel::Instance().Data;
    // Nobody gains after the stage has ended, however long the game was closed.
    const DateTime until = std::min(DateTime::Now(), race.stageEndTime);
    const int lastScore = Score();
    // After 600 seconds away, with waits of 200, 300 and 250, a robot takes two steps and its
    // SaveTime moves on by 500. Falls are not replayed, and listeners hear of the total once.
    while ((until - SaveTime).TotalSeconds() >= addTriggerTime && Score() < race.stageTarget) {
        RealScore += CalculateScore(addTriggerTime);
        SaveTime = SaveTime.AddSeconds(addTriggerTime);
        addTimeCounter = 0;
        addTriggerTime = Dice().Range(ShortestRise, LongestRiseWhileAway);
    }
    TellChange(lastScore);
}
