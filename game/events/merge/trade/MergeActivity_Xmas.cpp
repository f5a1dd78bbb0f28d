#include "game/events/merge/trade/MergeActivity_GemMerchant.h"

// Santa trades snowmen for what belongs on a tree. The finished tree is the great prize.
class MergeActivity_Xmas : public MergeActivity_GemMerchant {
public:
    int MaxPropId() const override { return 70110; }
};
MERGE_ACTIVITY(MergeActivity_Xmas)
