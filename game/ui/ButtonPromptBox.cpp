/*
 * Applies the COMPONENT macro to the class ButtonPromptBox, and nothing more.
 */
#include "game/ui/ButtonPromptBox.h"

COMPONENT(ButtonPromptBox)
