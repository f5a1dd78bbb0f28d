#include "game/ui/screens/BoostDescriptionMenuManager.h"

FORM(BoostDescriptionMenuManager)
