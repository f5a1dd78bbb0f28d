#pragma once

#include "app/measure/Trials.h"
#include "app/sheets/Crew.h"
#include "engine/core/PassingFolder.h"

#include <functional>
#include <string>
#include <vector>

// Prints what a player feels of the game's speed and size beside what it is to hold. A figure that does not hold is
// taken again with nothing beside it, and the best counts: whatever else the machine does can only make it worse.
class Measurements {
public:
    explicit Measurements(const CommandLine& line);
    bool Take(); // false when something does not hold

private:
    using Figures = Trials::Figures;

    void Add(const std::string& name, const std::function<Figures()>& trial, int times = 6);
    void Add(Crew& to, const std::string& name, const std::function<Figures()>& trial, int times);
    void Keep(const Figures& figures);
    bool Holds(const std::string& name) const;
    void TellFrames();
    void Tell(const std::string& name);

    const Trials trials;
    const std::string only; // what has this in its name
    const std::vector<SheetState> states;
    const PassingFolder results;
    int lastResult = 0;
    Figures best;
    bool holds = true;
    Crew crew, alone;
};
