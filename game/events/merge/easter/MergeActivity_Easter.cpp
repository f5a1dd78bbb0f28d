#include "game/events/merge/easter/MergeActivity_Easter.h"

#include "game/events/merge/data/MergeModel.h"

MERGE_ACTIVITY(MergeActivity_Easter)

int MergeActivity_Easter::GetGeneratePropId(Random& random) const
{
    constexpr int Egg = 50101;
    const bool hasMerged = MergeModel::Instance().Data.currentMaxMergeStage > 0;
    return hasMerged && random.Range(0, 2) == 0 ? Egg : MergeActivityBase::GetGeneratePropId(random);
}
