#include "game/events/merge/beach/MergeActivity_BeachAdventure.h"

#include "game/events/merge/data/MergeTables.h"

#include <algorithm>

MERGE_ACTIVITY(MergeActivity_BeachAdventure)

bool MergeActivity_BeachAdventure::CheckIsNeedUnlockProp(int propId) const
{
    return std::ranges::any_of(Tables().Get<DRItemManualRewards>().Rows, [propId](const DRItemManualRewards& page) {
        return std::ranges::find(page.PropIds, propId) != page.PropIds.end();
    });
}

MergeEndForms MergeActivity_BeachAdventure::EndForms() const
{
    return {.BoxesLeft = "MergeEndMenu", .NoneLeft = "MergeEndMenu", .Settled = {"MergeReservedRewardMenu"}};
}
