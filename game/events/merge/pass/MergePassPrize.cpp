/*
 * Gives a prize of the pass its look and shows its first item, with large amounts of coins
 * shortened.
 */
#include "game/events/merge/pass/MergePassPrize.h"

#include "engine/scene/LayoutLook.h"
#include "engine/text/LocalNumber.h"

COMPONENT(MergePassPrize)

void MergePassPrize::Show(const DRMergePassData& row)
{
    // A golden prize whose find is made but whose pass is not bought looks "waiting" too.
    ApplyLook(*this, MergePass::IsTaken(row, side) ? "taken" : MergePass::CanTake(row, side) ? "ready" : "waiting");
    if (const std::vector<ItemData> prizes = MergePass::PrizesOf(row, side); !prizes.empty())
        OnInit(prizes.front().type, prizes.front().num);
}

// Thousands of coins would not fit beside the others.
void MergePassPrize::ShowAmount()
{
    constexpr int Thousand = 1000;
    // 1500 coins become 1.5k and 2000 become 2k, while 999 stay as they are.
    if (ItemType() == TotalItemData::Coin && ItemNum() >= Thousand)
        itemNumText->SetText(LocalNumber(static_cast<double>(ItemNum()) / Thousand, "0.###") + "k");
    else
        ItemSlot::ShowAmount();
}
