#include "game/events/merge/thanksgiving/MergeActivity_Thanksgiving.h"

MERGE_ACTIVITY(MergeActivity_Thanksgiving)
