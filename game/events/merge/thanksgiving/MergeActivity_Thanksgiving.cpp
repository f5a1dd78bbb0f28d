#include "game/events/merge/period/MergeActivityBase.h"

// The Long Table. When it is cleared its guests say so first, whether boxes are left or not.
class MergeActivity_Thanksgiving : public MergeActivityBase {
public:
    MergeEndForms EndForms() const override { return {.LastLook = "MergeLastChanceEndMenu"}; }
};
MERGE_ACTIVITY(MergeActivity_Thanksgiving)
