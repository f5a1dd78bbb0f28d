#include "game/events/merge/dog/FinalProp_SaveDog.h"

PROP_KIND(FinalProp_SaveDog)
