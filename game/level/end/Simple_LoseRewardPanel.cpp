/*
 * Only registers the card as a component.
 */
#include "game/level/end/Simple_LoseRewardPanel.h"

COMPONENT(Simple_LoseRewardPanel)
