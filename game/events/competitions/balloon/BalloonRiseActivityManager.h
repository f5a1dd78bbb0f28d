#pragma once

#include "game/framework/tasks/TaskManagerBase.h"

// Lets the robots race on: each frame while the game runs, and for the time that it was closed.
class BalloonRiseActivityManager : public TaskManagerBase {
public:
    void OnInit() override {}
    void OnReset() override {}
    void ConfirmTargetCollection(const TaskTargetCollection&) override {}
    TaskTarget GetTaskTarget() const override { return TaskTarget::None; }
    void Update(float elapseSeconds, float realElapseSeconds) override;

    static void UpdateRobotScore(); // catches up with the clock
};
