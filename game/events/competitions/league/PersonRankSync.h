#pragma once

#include "engine/core/DateTime.h"
#include "game/framework/PerGame.h"

#include <functional>

// What the league shares with the others: the player's seat and row, and theirs. When the store cannot be reached, the
// league stays as it is, and the next won level tries again.
class PersonRankSync {
public:
    using Done = std::function<void(bool isWell)>;

    static void SyncData(); // after a won level: draws a seat, or writes the player's row once in a while
    static void GetPersonRankDataFromServer(Done done = nullptr); // reads the group; answered in any case but silence
    static void RefreshWhenOld();                                 // the same, when it was read long ago

private:
    static void Join();
    static void Write();

    static inline PerGame<DateTime> lastRead;
};
