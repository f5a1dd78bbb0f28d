#include "game/rewards/flying/RoyalPassTeamFlyReward.h"

COMPONENT(RoyalPassTeamFlyReward)
