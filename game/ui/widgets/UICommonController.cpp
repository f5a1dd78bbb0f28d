/*
 * Only registers the component; its parts are plain fields.
 */
#include "game/ui/widgets/UICommonController.h"

COMPONENT(UICommonController)
