#include "game/events/merge/pass/MergePassPrize.h"

#include "engine/scene/LayoutLook.h"

COMPONENT(MergePassPrize)

void MergePassPrize::Show(const DRMergePassData& row)
{
    ApplyLook(*this, MergePass::IsTaken(row, side) ? "taken" : MergePass::CanTake(row, side) ? "ready" : "waiting");
    if (const std::vector<ItemData> prizes = MergePass::PrizesOf(row, side); !prizes.empty())
        OnInit(prizes.front().type, prizes.front().num);
}
