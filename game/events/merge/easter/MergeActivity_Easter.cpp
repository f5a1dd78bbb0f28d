#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeActivityBase.h"

// The Bunny Bakery: half of all boxes hold eggs. The first ones don't, so that there is something to merge.
class MergeActivity_Easter : public MergeActivityBase {
public:
    int GetGeneratePropId(Random& random) const override;
};
MERGE_ACTIVITY(MergeActivity_Easter)

int MergeActivity_Easter::GetGeneratePropId(Random& random) const
{
    constexpr int Egg = 50101;
    const bool hasMerged = MergeModel::Instance().Data.currentMaxMergeStage > 0;
    return hasMerged && random.Range(0, 2) == 0 ? Egg : MergeActivityBase::GetGeneratePropId(random);
}
