/*
 * Only registers the card as a component.
 */
#include "game/level/end/Normal_GameFailPanel.h"

COMPONENT(Normal_GameFailPanel)
