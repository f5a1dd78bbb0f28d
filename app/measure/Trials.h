#pragma once

#include "app/CommandLine.h"
#include "game/tools/SheetState.h"

#include <map>
#include <string>

// What is measured, each in a game of its own in which nothing is warm yet. Each answers figures by their names.
class Trials {
public:
    using Figures = std::map<std::string, double>;

    explicit Trials(const CommandLine& line); // while the program starts: that time counts
    Figures Start() const;
    Figures Rest() const;
    Figures FirstSight(const SheetState& state) const;
    Figures Hour() const;

    static constexpr const char* MovingPicture = "start to a picture that moves";
    static constexpr const char* AnsweringMap = "start to a map that answers";
    static constexpr const char* RestingMap = "map at rest";
    static constexpr const char* HourOfPlay = "memory added in an hour of play, after ten minutes";

private:
    const double launch; // seconds until the program could begin
    CommandLine line;
};
