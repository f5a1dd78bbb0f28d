#pragma once

#include "engine/core/Random.h"
#include "services/documents/DocumentStore.h"

#include <string>
#include <string_view>

// One of the others, whom the game plays. Who they are, and all that they will ever do, follows from three things: the
// number of this installation, the group that they belong to, and their seat in it. So a restart changes nobody, and
// nothing needs to run for them to get ahead.
class Rival {
public:
    Rival(int64_t installation, std::string_view group, int seat); // seats count from 1

    // Drawn once, and kept among the documents: all who play on this machine meet the same people.
    static int64_t Installation(Documents& documents);

    std::string Name() const; // nobody else in the group has it
    int HeadId() const;       // never the player's; who has that one makes room when the player chooses it

    // For one thing that they do, such as a day or a level: the same numbers each time, and others for the next thing.
    Random Luck(uint64_t thing) const;

private:
    uint64_t group;
    uint64_t seed;
    int seat;
};
