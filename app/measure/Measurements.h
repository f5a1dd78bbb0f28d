#pragma once

#include "app/measure/Trials.h"
#include "app/sheets/Crew.h"
#include "engine/core/PassingFolder.h"

#include <functional>
#include <string>
#include <vector>

// Prints what a player feels of the game's speed and size beside what it is to hold. Each figure is the best of
// several: whatever else the machine does can only make it worse.
class Measurements {
public:
    explicit Measurements(const CommandLine& line);
    bool Take(); // false when something does not hold

private:
    using Figures = Trials::Figures;

    void Add(int times, std::function<Figures()> trial);
    void Keep(const Figures& figures);
    void TellFrames();
    void Tell(const std::string& name, const char* unit, double limit);

    const Trials trials;
    const bool areAllWanted;
    const std::vector<SheetState> states;
    const PassingFolder results;
    int lastResult = 0;
    Figures best; // 0: could not be measured
    bool holds = true;
    Crew crew;
};
