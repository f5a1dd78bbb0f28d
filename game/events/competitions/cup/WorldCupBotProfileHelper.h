#pragma once

#include "game/events/competitions/cup/WorldCupBracket.h"

#include <set>

// Who takes part in a cup: the player, and seven with a face and a name of their own.
struct WorldCupBotProfileHelper {
    static WorldCupContestant GetLiveSelfContestant(); // as the player is called and looks now
    static std::vector<WorldCupContestant> CreateRoster(Random& random);
    static std::string GetUniqueRandomBotName(Random& random, std::set<std::string>& usedNames); // and uses it
};
