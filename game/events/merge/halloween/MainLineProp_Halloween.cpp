#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/halloween/Costumes.h"
#include "game/events/merge/scrolling/board/kinds/MakeupPropBase.h"

// Something to frighten people with. Merging it gives thread for the guests.
class MainLineProp_Halloween : public MakeupPropBase {
public:
    void OnGeneratedByMerge() override
    {
        MakeupPropBase::OnGeneratedByMerge();
        if (const DRMergeAdditionalToken* thread = Tables().Get<DRMergeAdditionalToken>().Find(PropId()))
            Costumes::AddThread(thread->Num);
    }
};

PROP_KIND(MainLineProp_Halloween)
