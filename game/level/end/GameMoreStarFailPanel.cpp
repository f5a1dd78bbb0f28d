/*
 * Lets the card show only while the star difficulty is above zero.
 */
#include "game/level/end/GameMoreStarFailPanel.h"

#include "game/level/end/MoreStars.h"

COMPONENT(GameMoreStarFailPanel)

bool GameMoreStarFailPanel::IsShowFailPanel()
{
    return MoreStars::Difficulty() > 0;
}
