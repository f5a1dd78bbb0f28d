#pragma once

#include <optional>

struct LevelRewardData;

// The next surprise that won levels lead to: a new scene, or a basket of gifts.
struct WinMilestone {
    int Level = 0;                           // who has come to it gets the surprise
    int From = 1;                            // where the way there begins
    int BGID = 0;                            // the scene; 0: only a basket
    const LevelRewardData* Basket = nullptr; // it may come along with a scene

    int Length() const { return Level - From; }
    int Done(int level) const; // of the way, by somebody at that level

    static std::optional<WinMilestone> Next(int level); // there or later
    static bool UseLevelRewardProgressChest();          // whether there are baskets
};
