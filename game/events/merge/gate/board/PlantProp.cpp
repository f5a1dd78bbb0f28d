/*
 * A plant made by merging raises the reached stage to its rank less one; the answer decides
 * whether a new stage is recorded and goes on to the extras.
 */
#include "game/events/merge/gate/board/GardenProp.h"
#include "game/framework/Analytics.h"

// A plant. The better ones open the gates.
class PlantProp : public GardenProp {
public:
    void OnGeneratedByMerge() override
    {
        const bool isFirst = RaiseStage(Rank() - 1);
        if (isFirst)
            Analytics::Record("SecretRealm_Merge_Stage_Unlock", {{"stage", Rank() - 1}});
        if (IsMaxRank())
            Analytics::Record("SecretRealm_Merge_Get_Final_Main_Line_Item");
        BringMore(isFirst);
    }
};

PROP_KIND(PlantProp)
