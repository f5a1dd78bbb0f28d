#include "game/progression/pass/GasolineFlyReward.h"

COMPONENT(GasolineFlyReward)
