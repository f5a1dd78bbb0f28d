#pragma once

#include "game/framework/events/PooledEvent.h"

enum class RobotType { BalloonRiseRobot };

// Rivals who are played by the game have moved.
struct RobotsScoreUpdate {
    ::RobotType RobotType = ::RobotType::BalloonRiseRobot;
};
using OnRobotsScoreUpdateEventArgs = PooledEvent<RobotsScoreUpdate>;
