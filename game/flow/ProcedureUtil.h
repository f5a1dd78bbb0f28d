#pragma once

#include "engine/core/Question.h"
#include "game/framework/PerGame.h"

class UIForm;

// The three ways between the map and a level. Nothing that waited on the one follows to the other.
class ProcedureUtil {
public:
    static void ProcedureMapToGame();
    static void LeaveForLevel(UIForm& form); // which goes, and nothing begins that waits behind it
    static void ProcedureGameToMap() { GameToMap(false); }
    static void ProcedureFailQuitToMap(); // a lost level is given up
    static void GameToMap(bool isFailQuit);

    static inline PerGame<bool> PendingMapToGame; // nobody has taken the wish yet
    static inline PerGame<bool> IsFailQuitToMap;
    static inline Question<bool()> IsPlayingCalendarChallenge{[] { return false; }};
};
