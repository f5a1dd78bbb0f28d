#include "game/rewards/flying/PkItemFlyReward.h"

COMPONENT(PkItemFlyReward)
