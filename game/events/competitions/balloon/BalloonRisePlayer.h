#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Fields.h"

#include <string>

// One who races in Balloon Rise.
struct BalloonRisePlayerBase {
    std::string SerialNumber;
    std::string Name;
    int Avatar = 0;
    DateTime UpdateTime; // when the shown score changed; the earlier one wins a tie
    int Rank = 0;
    int RecordScore = 0; // as the race screen last showed it
    float RealScore = 0;

    virtual ~BalloonRisePlayerBase() = default;
    virtual bool IsRobot() const { return false; }
    virtual bool IsSelf() const { return false; }
    int Score() const; // whole, and never above the target

    FIELDS(BalloonRisePlayerBase, void, SerialNumber, Name, Avatar, UpdateTime, Rank, RecordScore, RealScore)
};

struct BalloonRisePlayer : BalloonRisePlayerBase {
    bool IsSelf() const override { return true; }
};

// Rises now and then, by its grade, and may fall when the player has a hard time. It goes on while the game is closed.
struct BalloonRiseRobotPlayer : BalloonRisePlayerBase {
    int RobotGrade = 0; // 1 to 6
    DateTime SaveTime;  // how far it has come
    float SubtractScore = 0;

    BalloonRiseRobotPlayer();
    bool IsRobot() const override { return true; }
    void InitRobot(const std::string& name, int avatar);
    void UpdateByTime(float elapseSeconds, float realElapseSeconds);
    void CheckTimeAfterLoad(); // catches up with the clock

private:
    void Rise();
    void MayFall();
    void TellChange(int lastScore);
    float CalculateScore(float seconds) const;
    float CalculateSubtractScore();
    static int GetRandomGrade();

    float addTimeCounter = 0;
    float addTriggerTime = 0;
    float subtractTimeCounter = 0;
    float subtractTriggerTime = 0;

    FIELDS(BalloonRiseRobotPlayer, BalloonRisePlayerBase, RobotGrade, SaveTime, SubtractScore)
};
