#include "game/level/lost/Simple_LoseRewardPanel.h"

COMPONENT(Simple_LoseRewardPanel)
