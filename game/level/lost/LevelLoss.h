#pragma once

#include "engine/core/Registry.h"

#include <functional>

// A level is lost for good: the player tries again or leaves. Whatever counts losses hears of it, in this order. Events
// add themselves:
//
//     REGISTER(LevelLoss::Witnesses, 20, PkGameModel, {[] { PkGameModel::Instance().Lose(); }})
struct LevelLoss {
    struct Witness {
        std::function<void()> hear;
        bool isToldInLavaDungeon = true; // also while a run of the Lava Dungeon ends with the level
    };
    static inline Registry<Witness> Witnesses;

    static void Record(bool endsLavaDungeon = false);
};
