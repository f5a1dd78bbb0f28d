#include "game/events/merge/trade/MergeActivity_Xmas.h"

MERGE_ACTIVITY(MergeActivity_Xmas)
