#include "game/ui/widgets/ButtonPromptBox.h"

COMPONENT(ButtonPromptBox)
