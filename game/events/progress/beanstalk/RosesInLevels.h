#pragma once

#include "game/events/common/RackMarker.h"

// The roses that let the beanstalk grow.
class RosesInLevels : public RackMarker {
public:
    using RackMarker::RackMarker;
    static int FoundNow();                     // in the level that is played
    static int CountAfterWin();                // with those that were found in it, or the one that still waits
    static void ShowToken(const Placed& loss); // or what the climb of this month has instead

    void OnInit() override;
    void OnWin() override;

protected:
    std::string Layout() const override { return "LadybugParent"; }
    bool IsDue() const override;
    void TakeHome(int found) override;
    bool IsFirst() const override;
    void RememberFirst() override;

private:
    bool isStepAhead = false; // also when the climb ends before the level does
};
