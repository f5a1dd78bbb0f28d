#include "game/ui/screens/GameLoadingPanel.h"

FORM(GameLoadingPanel)
