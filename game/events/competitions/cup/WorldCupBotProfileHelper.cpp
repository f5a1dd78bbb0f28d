#include "game/events/competitions/cup/WorldCupBotProfileHelper.h"

#include "engine/core/Random.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/RandomNamesConfig.h"

WorldCupContestant WorldCupBotProfileHelper::GetLiveSelfContestant()
{
    PlayerDataComponent& player = GameManager::PlayerData();
    return {WorldCupContestant::SelfSlot, player.HeadPortrait(), player.PlayerName()};
}

std::vector<WorldCupContestant> WorldCupBotProfileHelper::CreateRoster(Random& random)
{
    constexpr int Size = 8, Faces = 9;
    std::vector<WorldCupContestant> roster{GetLiveSelfContestant()};
    std::vector<int> faces;
    for (int face = 1; face <= Faces; ++face)
        if (face != roster.front().Head)
            faces.push_back(face);
    std::vector<std::string> names;
    for (const RobotName& robot : RandomNamesConfig::Get().RandomNames)
        if (!robot.Name.empty() && robot.Name != roster.front().Name)
            names.push_back(robot.Name);
    for (int slot = 1; slot < Size; ++slot)
        roster.push_back({slot, random.Take(faces), names.empty() ? "Bot" + std::to_string(slot) : random.Take(names)});
    return roster;
}
