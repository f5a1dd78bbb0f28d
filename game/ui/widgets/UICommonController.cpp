#include "game/ui/widgets/UICommonController.h"

#include "engine/scene/SceneObject.h"

COMPONENT(UICommonController)
