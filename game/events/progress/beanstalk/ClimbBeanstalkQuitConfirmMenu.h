#pragma once

#include "engine/text/Text.h"
#include "game/level/lost/GameMoreStarQuitConfirmMenu.h"

// Asks before a level is given up that would let the player climb: how high with a win, and how high without.
class ClimbBeanstalkQuitConfirmMenu : public GameMoreStarQuitConfirmMenu {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<Text> recentWinStreakText; // with a win
    Ref<Text> lastWinStreakText;

    FIELDS(ClimbBeanstalkQuitConfirmMenu, GameMoreStarQuitConfirmMenu, recentWinStreakText, lastWinStreakText)
};
