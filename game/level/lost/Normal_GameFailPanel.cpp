/*
 * Registers the progress card as a component; its behaviour lies in the header.
 */
#include "game/level/lost/Normal_GameFailPanel.h"

COMPONENT(Normal_GameFailPanel)
