/*
 * Applies the COMPONENT macro to TargetArea, and defines no methods.
 */
#include "game/ui/TargetArea.h"

#include "engine/scene/SceneObject.h"

COMPONENT(TargetArea)
