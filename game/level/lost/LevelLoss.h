#pragma once

#include "engine/core/Registry.h"

#include <functional>

// A level is lost for good: the player tries again or leaves. Whatever counts losses hears of it, in this order. Events
// add themselves:
//
//     REGISTER(LevelLoss::Witnesses, 20, PkGameModel, [] { PkGameModel::Instance().Lose(); })
struct LevelLoss {
    static inline Registry<std::function<void()>> Witnesses;

    static void Record();
};
