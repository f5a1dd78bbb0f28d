/*
 * Applies the FORM macro to the class FuzzyBoundary, and nothing more.
 */
#include "game/ui/FuzzyBoundary.h"

#include "game/ui/UIGroup.h"

FORM(FuzzyBoundary)
