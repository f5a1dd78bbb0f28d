#pragma once

#include "engine/core/Question.h"

#include <string>

// What the lower folders need to know of the player. The player data answers.
struct PlayerSettings {
    static inline Question<bool()> MusicMuted{[] { return false; }};
    static inline Question<bool()> AudioMuted{[] { return false; }};
    static inline Question<bool()> ShakeMuted{[] { return false; }};
    static inline Question<std::string()> Language{[] { return ""; }}; // empty until the player has chosen one
    static inline Question<int()> NowLevel{[] { return 1; }};
};
