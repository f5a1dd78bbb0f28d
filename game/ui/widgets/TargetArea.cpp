#include "game/ui/widgets/TargetArea.h"

#include "engine/scene/SceneObject.h"

COMPONENT(TargetArea)
