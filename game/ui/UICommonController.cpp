/*
 * Applies the COMPONENT macro to UICommonController, and defines no methods.
 */
#include "game/ui/UICommonController.h"

#include "engine/scene/SceneObject.h"

COMPONENT(UICommonController)
