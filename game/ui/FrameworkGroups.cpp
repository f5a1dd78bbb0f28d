/*
 * Applies the COMPONENT macro to the three groups that FrameworkGroups.h declares.
 */
#include "game/ui/FrameworkGroups.h"

COMPONENT(EditorUIManager)
COMPONENT(FuzzyBoundaryUIManager)
COMPONENT(GeneralUIManager)
