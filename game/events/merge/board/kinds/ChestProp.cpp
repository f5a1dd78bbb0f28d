#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/Prop.h"
#include "game/events/merge/board/PropBag.h"
#include "game/events/merge/board/PropWorth.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/period/ReportOwn.h"

// A chest: a first tap shows what is inside, a second takes it.
class ChestProp : public Prop {
public:
    bool IsChest() const override { return true; }
    std::vector<ItemData> Contents() const override;
    void OnClick() override;
    bool WaitsForTap() const override { return true; }
    void AddWorth(PropWorth& worth) const override;
};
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
