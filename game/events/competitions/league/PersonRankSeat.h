#pragma once

#include "game/events/competitions/league/PersonRankLevel.h"

#include <string>

// Where somebody sits in the league. Seats of a term are drawn one after the other; fifty make a group, and who is in
// one group sees each other. Its documents lie where the seat says.
struct PersonRankSeat {
    static constexpr int PerGroup = 50;

    int term = 0;
    int group = 0; // from 1; 0: nowhere
    int index = 0; // from 1

    static PersonRankSeat AtPosition(int term, int position); // from 1
    static PersonRankSeat Of(const std::string& serialNumber);
    std::string SerialNumber() const; // "0012_0003_07"

    // --- Documents
    static std::string TermPath(int term);        // how many have drawn a seat, by league
    std::string GroupPath(PersonRankLevel) const; // who sits there, by seat
};
