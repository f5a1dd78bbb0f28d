#include "game/events/merge/gate/board/GardenProp.h"
#include "game/framework/Analytics.h"

// A bird, or what becomes one. Each of them brings as much as the first.
class EasterEggProp : public GardenProp {
public:
    void OnGeneratedByMerge() override
    {
        if (IsMaxRank())
            Analytics::Record("SecretRealm_Merge_Get_Final_Branch_Line_Item");
        BringMore(true);
    }
};

PROP_KIND(EasterEggProp)
