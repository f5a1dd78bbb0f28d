#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Registry.h"
#include "game/flow/ProcedureSkipType.h"
#include "game/flow/ProcessType.h"

#include <functional>
#include <optional>

// What a feature does when the player arrives on the map: a popup, a guide, a reward. LegacyRegistrar knows how
// important each is; the feature says here, in its own source, when it is due and what happens.
//
//     ARRIVAL_STEP(ShowRate, .play = ShowRate, .isDue = IsRateDue)
struct ArrivalStep {
    Action play; // ends its process when the player is done with it
    // Asked on arrival, and again when its turn comes: what went before may have settled it. None: always.
    std::function<bool(ProcedureSkipType arrival)> isDue = nullptr;
    // A result or a prize that waits: it does not compete with invitations, and all of them are told, one by one.
    std::function<bool()> isOwed = nullptr;
    Action settle = nullptr; // before it is asked after a level: what ended too long ago to be shown
    std::function<bool()> holdsOffTaps = nullptr;
    // For one that LegacyRegistrar does not list. After a start the higher number comes first. After a level it offers
    // itself, and the lower rank wins; steps of one group do so together.
    std::optional<int> afterStart = std::nullopt;
    std::optional<int> rank = std::nullopt;
    std::string group = "";
    // The level that opens the event which this step makes known to the player.
    std::optional<int> introducedAt = std::nullopt;

    static const ArrivalStep* Find(ProcessType type); // null: the feature is not there

    // It has become due while the player stands on the map: it plays as soon as nothing else does.
    static void PlayNow(ProcessType type);
    static inline Registry<ArrivalStep> All;
};

#define ARRIVAL_STEP(type, ...)                                                                                        \
    [[maybe_unused]] static const ::Registration JOINED(is##type##Known, __LINE__) =                                   \
        ArrivalStep::All.Add(static_cast<int>(ProcessType::type), #type, ArrivalStep{__VA_ARGS__});
