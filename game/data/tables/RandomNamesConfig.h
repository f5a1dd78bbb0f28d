/*
 * Gives out a name drawn at random from the rows of its table, with a made-up one as the fallback.
 */
#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/framework/Dice.h"

#include <string>
#include <vector>

struct RobotName {
    int ID = 0;
    std::string Name;

    FIELDS(RobotName, void, ID, Name)
};

// The names of players who are played by the game.
struct RandomNamesConfig : Table<RandomNamesConfig> {
    std::vector<RobotName> RandomNames;

    std::string GetRandomName() const
    {
        // Without rows there is nothing to index, so a name such as User417 is put together
        // instead.
        if (RandomNames.empty())
            return "User" + std::to_string(Dice().Range(0, 1000));
        return RandomNames[static_cast<size_t>(Dice().Range(0, static_cast<int>(RandomNames.size())))].Name;
    }

    FIELDS(RandomNamesConfig, void, RandomNames)
};
