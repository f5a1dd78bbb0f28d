#pragma once

#include "game/events/merge/screen/ProgressBoard.h"

// The shelf of the ball shows five things at a time, and the last that has been made in their middle. What lies half
// beyond its edge is left out.
class NewMakeupProgressBoard : public ProgressBoard {
public:
    void LookAt(int stage) { ScrollTo(stage, 0); }

protected:
    void WhenCreated() override;
    void ScrollTo(int stage, float seconds) override;

private:
    void ShowThoseInView(float position);

    static constexpr int Seen = 5;
    int newest = 0;                 // of the stages that were looked at
    std::vector<Ref<Image>> Plates; // that the things lie on

    FIELDS(NewMakeupProgressBoard, ProgressBoard, Plates)
};
