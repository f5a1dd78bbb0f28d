/*
 * Only registers the card as a component.
 */
#include "game/level/end/Simple_NormalFailPanel.h"

COMPONENT(Simple_NormalFailPanel)
