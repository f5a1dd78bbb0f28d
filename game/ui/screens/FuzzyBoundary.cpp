#include "game/ui/screens/FuzzyBoundary.h"

#include "game/ui/UIGroup.h"

FORM(FuzzyBoundary)
