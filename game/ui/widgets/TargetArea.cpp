#include "game/ui/widgets/TargetArea.h"

COMPONENT(TargetArea)
