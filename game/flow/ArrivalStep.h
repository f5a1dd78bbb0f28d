#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Registry.h"
#include "game/flow/ProcedureSkipType.h"
#include "game/flow/ProcessType.h"

#include <functional>
#include <optional>

// A level, or who knows it when it is asked for: remote values come later than the steps.
struct OpeningLevel {
    OpeningLevel(int level) : level(level) {}
    OpeningLevel(int (*ask)()) : ask(ask) {}
    operator int() const { return ask ? ask() : level; }

private:
    int level = 0;
    int (*ask)() = nullptr;
};

// What a feature does when the player arrives on the map: a popup, a guide, a reward. The feature says here, in its own
// source, when it is due, what happens, and what it comes before: tools/order shows all of them in their order.
//
//     ARRIVAL_STEP(ShowRate, .form = "EvaluationMenu", .isDue = IsRateDue, .rank = 15)
//
// Its name is that of its process; it needs no ProcessType.
struct ArrivalStep {
    Action play = nullptr; // ends its process when the player is done with it
    std::string form = ""; // in place of it: what is shown, until it has gone
    // Asked on arrival, and again when its turn comes: what went before may have settled it. None: when it is owed, or
    // always.
    std::function<bool(ProcedureSkipType arrival)> isDue = nullptr;
    // A result or a prize that waits: it does not compete with invitations, and all of them are told, one by one.
    std::function<bool()> isOwed = nullptr;
    Action settle = nullptr; // before it is asked after a level: what ended too long ago to be shown
    std::function<bool()> holdsOffTaps = nullptr;
    bool comesOffline = false; // as what is owed does: the player has it already, or cannot go on without it

    // --- After a start. The higher number comes first, and a half lies between two
    std::optional<double> afterStart = std::nullopt;
    bool canWait = false;      // an invitation, or a question: who has heard enough plays first
    bool isNewsOfDays = false; // who was away for longer is spared it

    // --- After a level, in any case. The higher number comes first
    std::optional<double> afterLevel = std::nullopt;
    bool isMotion = false; // only moves something on the map: who skips the rewards skips it as well

    // --- Or right behind another step, wherever that stands. Taps wait for it when it is owed, and after a start
    std::string follows = "";

    // --- Or it speaks up there by itself, and competes: only the group with the lowest rank gets its turn
    std::optional<double> rank = std::nullopt;
    std::string group = ""; // empty: a group of its own
    int turn = 0;           // within the group, the higher first
    // What to do with the rest of an event that has ended. When a start has put it off, it comes before all others.
    bool isQuestion = false;

    // The level that opens the event which this step makes known to the player.
    std::optional<OpeningLevel> introducedAt = std::nullopt;

    bool IsCalledFor(ProcedureSkipType arrival) const;
    void Play(const std::string& process) const;

    static const ArrivalStep* Find(const std::string& process); // null: the feature is not there
    static const ArrivalStep* Find(ProcessType type) { return Find(ToText(type)); }

    // It has become due while the player stands on the map: it plays as soon as nothing else does.
    static void PlayNow(const std::string& process);
    static void PlayNow(ProcessType type) { PlayNow(ToText(type)); }

    static inline Registry<ArrivalStep> All;
    static int OrderOf(const char* process); // that of the ProcessTypes, and then all others
};

#define ARRIVAL_STEP(process, ...)                                                                                     \
    REGISTER(ArrivalStep::All, ArrivalStep::OrderOf(#process), process, ArrivalStep{__VA_ARGS__})
