/*
 * Registers the kind, so that table rows can name it.
 */
#include "game/events/merge/board/kinds/NormalProp.h"

PROP_KIND(NormalProp)
