#include "game/events/merge/board/kinds/ChestProp.h"

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/PropBag.h"
#include "game/events/merge/board/PropWorth.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/period/ReportOwn.h"

PROP_KIND(ChestProp)

std::vector<ItemData> ChestProp::Contents() const
{
    const DRChestPropReward* row = Tables().Get<DRChestPropReward>().Find(PropId());
    return row ? row->Rewards() : std::vector<ItemData>();
}

void ChestProp::OnClick()
{
    constexpr int Family = 10000;
    ReportOwn("Merge_Claim_Chest", {{"stage", PropId() / Family}});
    Board().Pay(*this, Contents());
}

// It may hold props as well, which are worth something themselves.
void ChestProp::AddWorth(PropWorth& worth) const
{
    if (const DRChestPropReward* row = Tables().Get<DRChestPropReward>().Find(PropId()))
        for (int id : PropBag::Of(row->RewardPropIds, row->RewardPropNums).PropIds)
            worth.AddProp(id);
}
