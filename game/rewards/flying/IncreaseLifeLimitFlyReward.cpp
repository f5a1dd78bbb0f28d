#include "game/rewards/flying/IncreaseLifeLimitFlyReward.h"

COMPONENT(IncreaseLifeLimitFlyReward)
