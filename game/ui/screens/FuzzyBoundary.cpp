#include "game/ui/screens/FuzzyBoundary.h"

FORM(FuzzyBoundary)
