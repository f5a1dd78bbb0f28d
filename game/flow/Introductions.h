#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"
#include "game/flow/ProcessType.h"

#include <string>
#include <vector>

struct IntroductionsData {
    std::vector<std::string> Known; // steps that have introduced their event
    DateTime LastDay;               // on which one of them was new
    int MetAtLevel = 0;             // and at which level
    int LastLevel = 0;              // at the last arrival; 0: there was none

    FIELDS(IntroductionsData, void, Known, LastDay, MetAtLevel, LastLevel)
};

// Levels open the events one after the other, and some lie close together. So the next one waits for some levels or
// another day, and those that open first come first.
class Introductions : public BaseModel<Introductions, IntroductionsData> {
public:
    void Arrive(int level); // the player is on the map

    // By the name of the step that introduces the event.
    bool IsNew(const std::string& event) const;
    bool IsNew(ProcessType event) const { return IsNew(ToText(event)); }
    bool IsTurnOf(const std::string& event) const;
    bool IsTurnOf(ProcessType event) const { return IsTurnOf(ToText(event)); }
    void Meet(const std::string& event);

private:
    FIELDS(Introductions, void)
};
