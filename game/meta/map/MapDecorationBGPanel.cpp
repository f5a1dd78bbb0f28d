/*
 * Holds just the form's registration; the class is complete in its header.
 */
#include "game/meta/map/MapDecorationBGPanel.h"

FORM(MapDecorationBGPanel)
