#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/scrolling/board/kinds/MakeupPropBase.h"

// Something to get ready for the ball with. Only the best so far brings more than itself.
class MakeupProp : public MakeupPropBase {
protected:
    bool BringsExtras() const override { return Rank() > MergeModel::Instance().Data.currentMaxMergeStage; }
};

PROP_KIND(MakeupProp)
