#include "game/ui/PlainUIGroup.h"

COMPONENT(PlainUIGroup)
