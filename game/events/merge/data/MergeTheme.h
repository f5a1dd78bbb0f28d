#pragma once

#include "engine/core/Enums.h"

#include <string>

// The stories in which the merge event comes. Tables, layouts and pictures of a theme end with its name, but for the
// first one's.
ENUM(MergeTheme, Ocean = 0, Thanksgiving, SaveDog, Easter, Lily, GemMerchant, DigTreasure, Xmas, Valentine,
     LoveGiftBattle, SecretRealmGate, Makeup, Carnival, BeachAdventure, Halloween, CarnivalThanks)

inline std::string NameIn(MergeTheme theme, const std::string& name) // "MergeMainMenu_Lily"
{
    return theme == MergeTheme::Ocean ? name : name + "_" + ToText(theme);
}
