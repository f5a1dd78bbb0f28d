/*
 * Builds the eight contestants of a cup from the player's own data and a random source.
 * CreateRoster puts the player first, then draws a face and a name for each of the others. The set
 * of used names passes through all the name draws, so that no name comes twice.
 */
#include "game/events/competitions/cup/WorldCupBotProfileHelper.h"

#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/RandomNamesConfig.h"

WorldCupContestant WorldCupBotProfileHelper::GetLiveSelfContestant()
{
    PlayerDataComponent& player = GameManager::PlayerData();
    return {WorldCupContestant::SelfSlot, player.HeadPortrait(), player.PlayerName()};
}

// When the names are used up, they come again with a number.
std::string WorldCupBotProfileHelper::GetUniqueRandomBotName(Random& random, std::set<std::string>& usedNames)
{
    constexpr int LastNumber = 99;
    for (int number = 1; number <= LastNumber; ++number) {
        std::vector<std::string> free;
        for (const RobotName& robot : RandomNamesConfig::Get().RandomNames)
            if (std::string name = robot.Name + (number > 1 ? std::to_string(number) : "");
                !robot.Name.empty() && !usedNames.contains(name))
                free.push_back(std::move(name));
        if (!free.empty())
            return *usedNames.insert(random.Choose(free)).first;
    }
    // Reached when the table gives no free name in 99 rounds, as with an empty table.
    std::string nameless;
    do
        nameless = Format("Bot{0:D3}", random.Range(1, 1000));
    while (!usedNames.insert(nameless).second);
    return nameless;
}

std::vector<WorldCupContestant> WorldCupBotProfileHelper::CreateRoster(Random& random)
{
    constexpr int Size = 8, Faces = 9;
    // The player stands at index 0 and the others follow in the order of their slots, so index and
    // slot agree.
    std::vector<WorldCupContestant> roster{GetLiveSelfContestant()};
    std::vector<int> faces;
    // The player's face is left out, which leaves eight or nine for the seven others.
    for (int face = 1; face <= Faces; ++face)
        if (face != roster.front().Head)
            faces.push_back(face);
    std::set<std::string> names{roster.front().Name};
    for (int slot = 1; slot < Size; ++slot)
        roster.push_back({slot, random.Take(faces), GetUniqueRandomBotName(random, names)});
    return roster;
}
