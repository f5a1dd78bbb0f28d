#pragma once

#include "game/level/model/boosters/PropPrices.h"
#include "game/level/model/rules/search/Habits.h"
#include "game/tools/people/DaysWork.h"
#include "game/tools/people/Person.h"

class LevelRun;
class PlinketPanel;
struct TileItem;

// Plays levels as well as people do. Before a tile that would fill the rack they look for help: boosters that they own,
// one for an ad, or one for coins. Who owns many is generous with them, and begins with those that are plenty.
class PersonInLevel {
public:
    PersonInLevel(const Person& person, DaysWork& today, Random& random) : person(person), today(today), random(random)
    {
    }

    bool Act(); // taps a tile or a booster; false: no level waits for that, or something is in the way
    const std::string& Obstacle() const { return obstacle; } // over the tile that was to be tapped

private:
    void Begin(const PlinketPanel& level);
    static bool IsLastSlot(const LevelRun& run, const TileItem& tile);
    bool LookForHelp(const PlinketPanel& level);
    static bool UseExtraSlot(const PlinketPanel& level);
    bool TakeDailyOffer();
    bool UseBooster(const PlinketPanel& level);
    bool IsWorth(PropAdState payment, const TotalItemData& booster) const;

    const Person& person;
    DaysWork& today;
    Random& random;
    int begunAt = -1; // the level that is being played
    Habits mood;      // in it
    std::string obstacle;
};
