#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"
#include "game/flow/ProcessType.h"

#include <vector>

struct IntroductionsData {
    std::vector<ProcessType> Met;
    DateTime LastDay; // on which one of them was new
    int Level = 0;    // at the last arrival; 0: there was none

    FIELDS(IntroductionsData, void, Met, LastDay, Level)
};

// Levels open the events one after the other, but who plays a lot in one evening opens many. So no two introduce
// themselves on one day: the next one waits for another, and those that open first come first.
class Introductions : public BaseModel<Introductions, IntroductionsData> {
public:
    void Arrive(int level);              // the player is on the map
    bool IsNew(ProcessType event) const; // by the step that introduces it
    bool IsTurnOf(ProcessType event) const;
    void Meet(ProcessType event);

private:
    FIELDS(Introductions, void)
};
