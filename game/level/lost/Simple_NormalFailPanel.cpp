#include "game/level/lost/Simple_NormalFailPanel.h"

COMPONENT(Simple_NormalFailPanel)
