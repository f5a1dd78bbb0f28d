#include "game/level/lost/GameMoreStarFailPanel.h"

#include "game/level/screen/MoreStars.h"

COMPONENT(GameMoreStarFailPanel)

bool GameMoreStarFailPanel::IsShowFailPanel()
{
    return MoreStars::Difficulty() > 0;
}
