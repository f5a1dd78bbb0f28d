#pragma once

#include "engine/core/Enums.h"
#include "game/events/competitions/cup/WorldCupTimeline.h"

#include <string>

class Random;

ENUM(WorldCupRound, None = 0, QuarterFinal, SemiFinal, GrandFinal)
std::string GetRoundTitleTerm(WorldCupRound round);

struct WorldCupContestant {
    static constexpr int SelfSlot = 0;

    int SlotId = 0;
    int Head = 0;
    std::string Name;

    bool IsSelf() const { return SlotId == SelfSlot; }

    FIELDS(WorldCupContestant, void, SlotId, Head, Name)
};

// Two slots, and how their points grow. The player is always the first of both.
struct WorldCupMatchRecord {
    static constexpr float DurationSec = 600;

    int MatchId = 0;
    int ContestantAId = 0, ContestantBId = 0;
    int WinnerSlotId = -1; // until it is decided
    WorldCupTimeline TimelineA, TimelineB;

    WorldCupRound Round() const;
    int NumberInRound() const; // from 0
    bool InvolvesSelf() const { return ContestantAId == WorldCupContestant::SelfSlot; }
    bool IsFinished() const { return WinnerSlotId >= 0; }
    bool IsLoser(int slot) const { return IsFinished() && slot != WinnerSlotId; } // one of both
    const WorldCupTimeline& TimelineOf(int slot) const { return slot == ContestantAId ? TimelineA : TimelineB; }
    int ResolveWinnerSlot() const; // equal points: who had them first

    FIELDS(WorldCupMatchRecord, void, MatchId, ContestantAId, ContestantBId, WinnerSlotId, TimelineA, TimelineB)
};

// Eight in slots 0 to 7, and the matches that are known by now: 0 to 3 are the quarter-finals, the winners of 0 and 1
// meet in 4, those of 2 and 3 in 5, and theirs in 6. What the player has no part in is played as soon as it is known;
// the screens tell of it in its time.
struct WorldCupBracket {
    std::vector<WorldCupContestant> Roster;
    std::vector<WorldCupMatchRecord> Matches;

    static WorldCupBracket Draw(Random& random);
    void Advance(Random& random); // a match has been decided: pairs the winners
    bool IsComplete() const;      // all who play are known, and whoever has won is one of them

    const WorldCupMatchRecord* GetMatch(int id) const; // null: not known yet
    WorldCupMatchRecord* GetMatch(int id);

    FIELDS(WorldCupBracket, void, Roster, Matches)

private:
    void AddMatch(int id, int slotA, int slotB, Random& random);
    int WinnerOf(int id) const;
};
