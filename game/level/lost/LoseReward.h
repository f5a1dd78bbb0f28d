#pragma once

#include "engine/core/Registry.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

// What a running event takes back when this level is lost. Each event says so itself, as it is at that moment. The
// lower number matters more: there is no room for all. What has a card of its own, by the same name, is left to that.
//
//     LOSE_REWARD(20, PkGameLose, []() -> std::optional<LoseReward> {
//         if (!IsDuelOpen())
//             return {};
//         return LoseReward{"10", "PxItem", "", "LoseReward.{0}flags{1}"};
//     })
struct LoseReward {
    std::string NumDisplay; // "10", or "3/7"
    std::string SpriteKey;
    std::string SpriteFallbackKey;
    std::string TextTerm; // its name, between {0} and {1}, which colour it

    std::string GetText() const;

    static constexpr size_t MaxShowCount = 3;
    static std::vector<LoseReward> WhatIsLost(const std::vector<std::string>& told = {}); // what matters most first

    static inline Registry<std::function<std::optional<LoseReward>()>> All;
};

#define LOSE_REWARD(order, Event, ...) REGISTER(LoseReward::All, order, Event, __VA_ARGS__)
