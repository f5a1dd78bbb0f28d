#pragma once

#include "game/framework/TotalItemData.h"
#include "game/framework/sound/SoundType.h"
#include "game/level/boosters/GuideType.h"
#include "game/progression/ObjectiveTables.h"

#include <span>

// What makes each of the four boosters below the board what it is, besides its rule and its price.
struct Booster {
    TotalItemData Item;
    int UnlockLevel;
    const char* AnimName; // of the puppet that comes before it
    ObjectiveType Objective;
    SoundType ChooseSound; // when it is pressed
    SoundType Sound;       // when it works
    float WorkTime;        // seconds from then until taps count again
    GuideType Guide;
    const char* Hint; // the term that says what it does

    static std::span<const Booster> All(); // in the order in which they unlock
    static const Booster* Find(const TotalItemData& item);
    static bool IsUnLock(const TotalItemData& item);
};
